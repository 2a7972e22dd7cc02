using Workshop;

namespace Tests.Workshop;

public sealed class SoundTest
{
    static readonly Readings readings = new("重新 chong2 xin1\n重 zhong4\nZuzu zu1 zu1 # the mascot\n");

    [Fact]
    public void Words_get_the_reading_of_the_longest_entry()
    {
        Assert.Equal("我是 zu1 zu1 ， chong2 xin1 来， zhong4 ！", readings.Spell("我是Zuzu，重新来，重！"));
        Assert.Contains("write 5 in Chinese", Assert.Throws<ContentError>(() => readings.Spell("有5个")).Message);
    }

    [Theory]
    [InlineData("hello Zuzu 你 好 呀", "row 1 is not")]
    [InlineData("a Zuzu 好\na Zuzu 好", "row 2: a is there already")]
    [InlineData("../a Zuzu 好", "cannot be the name of a file")]
    public void A_wrong_line_is_named(string list, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<ContentError>(() => Line.ReadList(list)).Message);

    [Fact]
    public void Words_behind_a_time_begin_then() =>
        Assert.Equal([(0, "看！"), (3.5, "左边"), (11, "右边")], Line.ReadList("a Zuzu 看！[3.5]左边[11]右边 14")[0].Phrases);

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

    [Fact]
    public void A_recording_takes_the_place_of_a_spoken_line()
    {
        var folder = Directory.CreateTempSubdirectory("sound").FullName;
        void Write(string path, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, path))!);
            File.WriteAllText(Path.Combine(folder, path), text);
        }
        Write("voices/zuzu", "language cmn");
        Write("voices/readings.txt", "");
        Write("lines/Home.txt", "hello Zuzu 你好\nbye Zuzu 再见");
        Write("sounds/voice/Home/hello.mp3", "recorded");

        var jobs = new SoundStep().Plan(new Sources(folder)).ToList();

        Assert.Equal(["sounds/voice/Home/bye", "sounds/voice/Home/hello"], jobs.Select(job => job.Name).Order());
        var output = new Output(Path.Combine(folder, "out"));
        jobs.Single(job => job.Name.EndsWith("hello")).Make(output);
        Assert.Equal("recorded", File.ReadAllText(Path.Combine(folder, "out", output.Files.Single())));
        Directory.Delete(folder, recursive: true);
    }
}
