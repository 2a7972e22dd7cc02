using System.Xml;
using System.Xml.Linq;

namespace Stage;

/// <summary>An XML file that people write. Whatever is wrong in it is reported with its line.</summary>
internal sealed class XmlFile
{
    private readonly string name;

    public XmlFile(string name, byte[] text)
    {
        this.name = name;
        try
        {
            Root = XDocument.Load(new MemoryStream(text), LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new SceneFileException(name, new Place(error), error.Message);
        }
    }

    public XElement Root { get; }

    public SceneFileException Wrong(XObject place, string message) => new(name, place, message);

    public string Need(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw Wrong(element, $"<{element.Name.LocalName}> needs '{attribute}'");

    /// <summary>Does something with a part of the file; what is wrong with it gets its place.</summary>
    public void Explain(XObject place, Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (error is FormatException or ArgumentException or FileNotFoundException)
        {
            throw Wrong(place, error.Message);
        }
    }

    private sealed class Place(XmlException error) : IXmlLineInfo
    {
        public int LineNumber => error.LineNumber;
        public int LinePosition => error.LinePosition;

        public bool HasLineInfo() => true;
    }
}
