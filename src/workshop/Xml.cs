using System.Xml;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Reads XML that people wrote, and says where they went wrong.</summary>
public static class Xml
{
    public static XElement Load(string file)
    {
        try
        {
            return XElement.Load(file, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw new ContentError(error.Message);
        }
    }

    public static ContentError Wrong(XObject place, string message) =>
        new($"line {((IXmlLineInfo)place).LineNumber}: {message}");

    public static string Text(this XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw Wrong(element, $"<{element.Name.LocalName}> needs {attribute}");
}
