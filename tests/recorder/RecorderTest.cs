using System.Text;
using Recorder;
using Tests.Workshop;
using Workshop;
using Clip = Stage.Clip;

namespace Tests.Recorder;

public sealed class RecorderTest
{
    static readonly string content = BuiltSchool.Content();
    static readonly Pronunciation pronunciation = new(Path.Combine(content, "voices"));

    public static IEnumerable<object[]> Examples => File.ReadLines(Path.Combine(content, "../tests/recorder/examples.txt"))
        .Where(row => !row.StartsWith('#'))
        .Select(row => row.Split('\t'));

    [Theory]
    [MemberData(nameof(Examples))]
    public void Words_become_sounds_and_their_numbers(string words, string sounds, string numbers)
    {
        Assert.Equal(sounds, pronunciation.Spell(words).Sounds);
        Assert.Equal(numbers, string.Join(' ', pronunciation.Number(sounds)));
    }

    [Theory]
    [InlineData("有5个", "how does 5 sound")]
    [InlineData("一个龘", "how does 龘 sound")]
    public void An_unknown_word_is_asked_for(string words, string question) =>
        Assert.Contains(question, Assert.Throws<ContentError>(() => pronunciation.Spell(words)).Message);

    [WithModelFact]
    public void Each_speaker_sounds_as_in_the_recordings_that_are_there_and_nothing_is_recorded_twice()
    {
        var sources = new Sources(content);
        var due = new Voices(sources).Due;
        var lines = sources.In("lines", ".txt")
            .SelectMany(list => Line.ReadList(File.ReadAllText(list.File)).Select(line => (Path: $"voice/{list.Name}/{line.Key}", Line: line)))
            .Where(each => each.Line.Words.Length > 8 && !each.Line.Words.Contains('[') && !due.ContainsKey(each.Path))
            .DistinctBy(each => (each.Line.IsSlow, each.Line.Speaker))
            .OrderBy(each => each.Line.IsSlow)
            .ToList();
        var home = Directory.CreateTempSubdirectory("recorder").FullName;
        Directory.CreateDirectory(Path.Combine(home, "content/lines"));
        Directory.CreateSymbolicLink(Path.Combine(home, "content/voices"), Path.Combine(content, "voices"));
        var rows = lines.ConvertAll(each => $"{KeyOf(each.Line)} {each.Line.Speaker} {each.Line.Words}");
        rows.Insert(lines.FindIndex(each => each.Line.IsSlow), "slowly");
        File.WriteAllLines(Path.Combine(home, "content/lines/Try.txt"), rows);

        Assert.Contains($"{lines.Count} of {lines.Count}", Record(home));

        foreach (var (path, line) in lines)
        {
            var (ours, theirs) = (Read(home, $"voice/Try/{KeyOf(line)}"), Read(Path.Combine(content, ".."), path));
            Assert.Equal(1, ours.Length / theirs.Length, tolerance: 0.03);
            Assert.Equal(1, Loudness(ours) / Loudness(theirs), tolerance: 0.1);
        }
        Assert.Contains("0 lines to record", Record(home));
        Directory.Delete(home, recursive: true);
    }

    static string KeyOf(Line line) => line.IsSlow ? line.Speaker + "-slow" : line.Speaker;

    static string Record(string home) => Encoding.UTF8.GetString(new Tool("dotnet", "dotnet-sdk-10.0").Run(
        ["run", "--project", Path.Combine(content, "../src/recorder"), "-c", "Release", "--property:Speaks=true", "--", WithModelFactAttribute.Model!], home));

    static Clip Read(string home, string path) => Clip.Read(path, File.ReadAllBytes(Path.Combine(home, "content/sounds", path + ".ogg")));

    static double Loudness(Clip clip) => Math.Sqrt(clip.ReadSamples().Average(x => x * x));
}

/// <summary>Runs where the speaking model is: ZUZU_VOICE_MODEL names its file.</summary>
sealed class WithModelFactAttribute : FactAttribute
{
    public static string? Model { get; } = Environment.GetEnvironmentVariable("ZUZU_VOICE_MODEL");

    public WithModelFactAttribute()
    {
        if (Model == null)
            Skip = "ZUZU_VOICE_MODEL names no speaking model";
    }
}
