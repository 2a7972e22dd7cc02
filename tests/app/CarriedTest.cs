using System.Text.RegularExpressions;
using System.Xml.Linq;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Code calls almost none of the pieces that authors build with, so only a scene shows that one works.</summary>
public sealed partial class CarriedTest
{
    private static readonly string[] Rooms = ["gamekit", "ui", "story", "stories"];

    /// <summary>They make themselves, or whoever needs one does.</summary>
    private static readonly string[] MadeByCode = [];

    [Fact]
    public void EveryPieceForAuthorsStandsInSomeSceneFile()
    {
        var app = typeof(GameManager).Assembly.GetTypes().Where(type => !type.IsNested && !type.ContainsGenericParameters).ToList();
        var written = Directory.EnumerateFiles(Path.Combine(AppTest.Home, "content"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XElement.Load(file).DescendantsAndSelf()).Select(element => element.Name.LocalName).Concat(MadeByCode).ToHashSet();
        var carried = app.FindAll(type => written.Contains(type.Name) || type.IsSubclassOf(typeof(TimelineClip)) && written.Contains(ClipEnding().Replace(type.Name, "")));
        var declared = Directory.EnumerateFiles(Path.Combine(AppTest.Home, "src", "zuzu"), "*.cs", SearchOption.AllDirectories)
            .Where(file => Path.GetRelativePath(AppTest.Home, file).Split(Path.DirectorySeparatorChar).Intersect(Rooms).Any())
            .SelectMany(file => ClassName().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value).ToHashSet();

        var forgotten = app.Where(type => !type.IsAbstract && declared.Contains(type.Name) && IsPiece(type) && !carried.Exists(type.IsAssignableFrom));

        Assert.False(forgotten.Any(), $"no scene file carries {string.Join(' ', forgotten.Select(type => type.Name).Order())}");
    }

    private static bool IsPiece(Type type) => new[] { typeof(Component), typeof(TimelineClip), typeof(GameRule) }.Any(type.IsSubclassOf);

    [GeneratedRegex(@"\bclass (\w+)")]
    private static partial Regex ClassName();

    [GeneratedRegex("Clip$")]
    private static partial Regex ClipEnding();
}
