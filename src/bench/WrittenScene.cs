using System.Text;
using Stage;

namespace Bench;

/// <summary>A scene file that is written on the spot.</summary>
internal sealed class WrittenScene(string name, string objects) : Shelf
{
    private readonly string path = $"scenes/{name}.xml";

    public override string Name => name;
    public override IReadOnlyList<string> Paths => [path];

    public override byte[]? Read(string wanted) => wanted == path ? Encoding.UTF8.GetBytes($"<Scene name=\"{name}\">{objects}</Scene>") : null;
}
