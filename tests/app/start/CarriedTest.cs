using System.Text.RegularExpressions;
using System.Xml.Linq;
using Stage;
using Zuzu;

namespace Tests.App;

/// <summary>Code calls almost none of the pieces that authors build with, so only a scene shows that one works.</summary>
public sealed partial class CarriedTest
{
    /// <summary>Code makes them.</summary>
    private static readonly string[] Excused = ["AudioManager", "C_EventTrigger", "EventTriggerListener"];

    [Fact]
    public void EveryPieceForAuthorsStandsInSomeSceneFile()
    {
        var app = typeof(GameManager).Assembly.GetTypes().Where(type => !type.IsNested
            && !type.ContainsGenericParameters).ToList();
        var written = Directory.EnumerateFiles(Path.Combine(AppTest.Home, "content"), "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XElement.Load(file).DescendantsAndSelf()).Select(element => element.Name.LocalName)
            .Concat(Excused).ToHashSet();
        var carried = app.FindAll(type => written.Contains(type.Name)
            || type.IsSubclassOf(typeof(TimelineClip)) && written.Contains(ClipEnding().Replace(type.Name, "")));
        var declared = Directory.EnumerateFiles(Path.Combine(AppTest.Home, "src", "zuzu"), "*.cs", SearchOption.AllDirectories)
            .Where(file => ForAuthors().IsMatch(Path.GetRelativePath(AppTest.Home, file).Replace('\\', '/')))
            .SelectMany(file => ClassName().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value).ToHashSet();

        var forgotten = app.Where(type => !type.IsAbstract && declared.Contains(type.Name) && IsPiece(type))
            .Where(type => !carried.Exists(type.IsAssignableFrom));

        Assert.False(forgotten.Any(), $"no scene file carries {string.Join(' ', forgotten.Select(type => type.Name).Order())}");
    }

    private static bool IsPiece(Type type) =>
        new[] { typeof(Component), typeof(TimelineClip), typeof(GameRule) }.Any(type.IsSubclassOf);

    [GeneratedRegex(@"\bclass (\w+)")]
    private static partial Regex ClassName();

    [GeneratedRegex("^src/zuzu/(gamekit|ui)/|/stor(y|ies)/")]
    private static partial Regex ForAuthors();

    [GeneratedRegex("Clip$")]
    private static partial Regex ClipEnding();
}
