using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Workshop;

/// <summary>Takes scenes or templates as they are, but for scripts that are written into them: each gets its signature as a last line.</summary>
public sealed partial class SceneStep(string kind, Publisher publisher) : IStep
{
    public IEnumerable<Job> Plan(Sources sources) => sources.In(kind, ".xml").Select(source =>
        new Job($"{kind}/{source.Name}.xml", Fingerprint.Of(source.Fingerprint, publisher.PublicKey), output =>
        {
            Xml.Load(source.File);
            output.Write($"{kind}/{source.Name}.xml", SignScripts(File.ReadAllText(source.File), publisher));
        }));

    public static string SignScripts(string scene, Publisher publisher) => Script().Replace(scene, found =>
    {
        var script = XElement.Parse($"<Script text={found.Value}/>").Attribute("text")!.Value.Replace("\\n", "\n");
        var signature = Convert.ToBase64String(publisher.Sign("scenes", "LuaScriptText", Encoding.UTF8.GetBytes(script)));
        return script == "" ? found.Value : found.Value.Insert(found.Length - 1, $"\\n--signed {signature}");
    });

    [GeneratedRegex("""(?<=[Ll]uaScriptText\s*=\s*)("[^"]*"|'[^']*')""")]
    private static partial Regex Script();
}
