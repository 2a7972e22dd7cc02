using Tests.App;
using Tests.Stage;

namespace Tests.Zuzu;

/// <summary>The app's own templates, without pictures and figures: for tests of what happens behind the pages.</summary>
static class Templates
{
    private static readonly (string Path, string Text)[] Files = Read(Path.Combine(AppTest.Home, "content"));

    public static TextShelf Shelf => new(Files);

    private static (string, string)[] Read(string content) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, "templates"), "*.xml", SearchOption.AllDirectories)
            .Select(file => (Path.GetRelativePath(content, file).Replace('\\', '/'), File.ReadAllText(file)))];
}
