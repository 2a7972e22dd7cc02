using Tests.Stage.Sound;
using Workshop;
using Clip = Stage.Clip;

namespace Tests.Workshop;

public sealed class SoundTest
{
    [Theory]
    [InlineData("hello Zuzu 你 好 呀", "row 1 is not")]
    [InlineData("a Zuzu 好\na Zuzu 好", "row 2: a is there already")]
    [InlineData("../a Zuzu 好", "cannot be the name of a file")]
    public void A_wrong_line_is_named(string list, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<ContentError>(() => Line.ReadList(list)).Message);

    [Fact]
    public void Words_behind_a_time_begin_then() =>
        Assert.Equal([(0, "看！"), (3.5, "左边"), (11, "右边")], Line.ReadList("a Zuzu 看！[3.5]左边[11]右边 14")[0].Phrases);

    [Fact]
    public void Lines_are_slow_up_to_the_next_empty_row() =>
        Assert.Equal("bc", string.Concat(Line.ReadList("a Zuzu 一\nslowly\nb Zuzu 二\n# a remark\nc Zuzu 三\n\nd Zuzu 四").Where(line => line.IsSlow).Select(line => line.Key)));

    [Theory]
    [InlineData("1 3 5 1'", "60 64 67 72")]
    [InlineData("5, 4# 7", "55 66 71")]
    [InlineData("a b c | a b a,", "60 64 67 55 59 43")] // the chord of the second bar is 5, whose root lies below
    public void Notes_are_steps_of_the_key_or_of_the_chord(string notes, string keys)
    {
        var score = Score.Read($"key C\nbar 3\nchords 1 5 1 1\nbells 50\n{notes}");
        Assert.Equal(keys, string.Join(' ', score.Parts[0].Notes.Take(keys.Split(' ').Length).Select(note => note.Key)));
    }

    [Fact]
    public void A_short_part_starts_over_until_the_tune_ends()
    {
        var score = Score.Read("tempo 60\nbells 50\n1 - - - | 1 - - -\ndrums 50\nk s/ s/ k");
        Assert.Equal([0, 1, 1.5, 2, 3, 4, 4.5, 5, 6, 7, 7.5], score.Parts[1].Notes.Select(note => note.Start));
        Assert.Equal(8, score.Seconds);
    }

    [Theory]
    [InlineData("bells 50\n1 2 3 | 4", "row 2")]
    [InlineData("bells 50\n9", "9 is no note")]
    [InlineData("1 2", "name an instrument first")]
    public void A_wrong_row_of_a_tune_is_named(string tune, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<ContentError>(() => Score.Read(tune)).Message);

    [Fact]
    public void Silence_around_words_goes_and_long_pauses_become_short()
    {
        float[] Loud(double seconds) => [.. Enumerable.Repeat(0.5f, (int)(seconds * 1000))];
        float[] Still(double seconds) => new float[(int)(seconds * 1000)];
        var spoken = new Wave(1000, [.. Still(1), .. Loud(1), .. Still(2), .. Loud(1), .. Still(1)]);
        Assert.Equal(2.35, spoken.ShortenPauses(0.35).Length, tolerance: 0.02);
    }

    [Fact]
    public void What_rings_on_after_the_end_of_a_round_is_heard_in_the_next() =>
        Assert.Equal([1.5f, 0, 0, 1], new Wave(4, [1, 0, 0, 1, 0.5f]).Loop(1).Channels[0]);

    [Fact]
    public void A_program_that_gives_up_is_heard()
    {
        var tool = new Tool("sh", "dash");
        var error = Assert.Throws<ContentError>(() => tool.Run(["-c", "echo no room >&2; exit 1"], input: new byte[1 << 20]));
        Assert.Equal("sh says: no room", error.Message);
    }

    [Theory]
    [InlineData("你好", "Zuzu", 1, true)]
    [InlineData(null, "", 3, true)] // by a person, who need not name it
    [InlineData("您好", "Zuzu", 1, false)]
    [InlineData("你好", "RuVu", 1, false)]
    [InlineData("你好", "Zuzu", 3, false)] // longer than it may take
    public void A_line_is_heard_as_recorded_or_lasts_as_long_in_silence(string? words, string speaker, double seconds, bool heard)
    {
        var folder = Directory.CreateTempSubdirectory("sound").FullName;
        string Place(string path) => Path.Combine(Directory.CreateDirectory(Path.Combine(folder, Path.GetDirectoryName(path)!)).FullName, Path.GetFileName(path));
        File.WriteAllText(Place("lines/Home.txt"), "hello Zuzu 你好 2\nbye Zuzu 再见！[1.5]我们明天见！");
        var wave = new Wave(8000, [.. Enumerable.Repeat(0.5f, (int)(seconds * 8000))]);
        Ogg.Save(wave, Place("sounds/voice/Home/hello.ogg"), quality: 0, words == null ? null : new("hello", speaker, words, null));
        var log = new StringWriter();

        var output = new Output(Path.Combine(folder, "out"));
        foreach (var job in new SoundStep(log).Plan(new Sources(folder)))
            job.Make(output);

        double LengthOf(string key) => Clip.Read(key, File.ReadAllBytes(Path.Combine(folder, "out/sounds/voice/Home", key + ".ogg"))).Length;
        Assert.Equal(heard ? seconds : 0.4, LengthOf("hello"), tolerance: 0.001);
        Assert.Equal(2.7, LengthOf("bye"), tolerance: 0.001);
        Assert.Equal(heard ? "voice/Home/bye" : "voice/Home/bye, voice/Home/hello", log.ToString().Split(": ")[1].Trim());
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_slow_line_that_was_said_quickly_is_heard_until_it_is_recorded_anew(bool saidSlowly)
    {
        var folder = Directory.CreateTempSubdirectory("sound").FullName;
        var (lines, sounds) = (Directory.CreateDirectory(Path.Combine(folder, "lines")), Directory.CreateDirectory(Path.Combine(folder, "sounds/voice/Home")));
        File.WriteAllText(Path.Combine(lines.FullName, "Home.txt"), "slowly\nhello Zuzu 你好");
        Ogg.Save(new Wave(8000, new float[8000]), Path.Combine(sounds.FullName, "hello.ogg"), quality: 0, new("hello", "Zuzu", "你好", null, saidSlowly));

        var voices = new Voices(new Sources(folder));

        Assert.Equal((0, saidSlowly ? 0 : 1), (voices.Silent.Count, voices.Due.Count));
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("MP3")]
    [InlineData("16 bits")]
    public void A_voice_of_ones_own_is_found_where_all_others_are(string form)
    {
        var folder = Directory.CreateTempSubdirectory("sound").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "sounds/voice/lessons"));
        File.WriteAllBytes(Path.Combine(folder, "sounds/voice/lessons", form == "MP3" ? "1.mp3" : "1.wav"), ClipTest.Tones[form]);

        new SoundStep(TextWriter.Null).Plan(new Sources(folder)).Single().Make(new Output(folder));

        var made = File.ReadAllBytes(Path.Combine(folder, "sounds/voice/lessons/1.ogg"));
        Assert.Equal("OggS"u8, made.AsSpan(0, 4));
        Assert.Equal(0.25, Clip.Read("1", made).Length);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Every_line_has_its_recording_and_every_recording_its_line()
    {
        var sources = new Sources(BuiltSchool.Content());
        var lines = sources.In("lines", ".txt")
            .SelectMany(list => Line.ReadList(File.ReadAllText(list.File)).Select(line => $"voice/{list.Name}/{line.Key}"));
        var recordings = sources.In("sounds").Select(Voices.PathOf).Where(path => path.StartsWith("voice/"));
        var problems = new Voices(sources).Due.Select(line => $"{line.Key} {line.Value.Words}: record it with `workshop record` (docs/sound.md)")
            .Concat(recordings.Except(lines).Select(path => $"{path}: no list has this line any more, so delete its recording"))
            .ToList();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }
}
