/*
 * Serves texts held in memory as a Shelf, so that a test can hand scenes to the engine without
 * files.
 */
using System.Text;
using Stage;

namespace Tests.Stage;

/// <summary>A bundle made of texts written in a test.</summary>
public sealed class TextShelf(params (string Path, string Text)[] files) : Shelf
{
    public override string Name => "test";
    public override IReadOnlyList<string> Paths => [.. files.Select(file => file.Path)];

    /// <summary>
    /// The first file with the path wins; an unknown path gives null.
    /// </summary>
    public override byte[]? Read(string path) =>
        files.Where(file => file.Path == path).Select(file => Encoding.UTF8.GetBytes(file.Text)).FirstOrDefault();
}
