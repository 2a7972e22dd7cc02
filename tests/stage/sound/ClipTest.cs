using Stage;

namespace Tests.Stage.Sound;

public sealed class ClipTest
{
    /// <summary>A quarter of a second of the same tone in every form.</summary>
    internal static readonly Dictionary<string, byte[]> Tones = new()
    {
        ["8 bits"] = Recording.Wav(1, 8, 1, 8000, 0.25, Tone),
        ["16 bits"] = Recording.Wav(1, 16, 2, 44100, 0.25, Tone),
        ["24 bits"] = Recording.Wav(1, 24, 2, 48000, 0.25, Tone),
        ["32 bits"] = Recording.Wav(1, 32, 1, 22000, 0.25, Tone),
        ["floats"] = Recording.Wav(3, 32, 2, 96000, 0.25, Tone),
        ["doubles"] = Recording.Wav(3, 64, 1, 16000, 0.25, Tone),
        ["Ogg"] = File.ReadAllBytes("stage/sound/sounds/tone.ogg"),
        ["MP3"] = File.ReadAllBytes("stage/sound/sounds/tone.mp3"),
    };

    /// <summary>Only their names: whatever stands in a row is packed and unpacked by every process of ./test.</summary>
    public static TheoryData<string> Forms => [.. Tones.Keys];

    [Theory]
    [MemberData(nameof(Forms))]
    public void EveryFormIsRecognisedAndSoundsTheSame(string form)
    {
        var clip = Clip.Read(form, Tones[form]);
        Assert.Equal(0.25, clip.Length);

        var mixer = new Mixer(live: false);
        mixer.Add(new Voice(clip, () => 0));
        var heard = mixer.Listen(0.3);
        var middle = heard[(int)(0.05 * Mixer.Rate)..(int)(0.2 * Mixer.Rate)];
        Assert.InRange(middle.Max(), 0.45, 0.55);
        Assert.InRange(middle.Zip(middle.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0), 74, 76);
        Assert.All(heard[(int)(0.251 * Mixer.Rate)..], sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void BrokenFilesAreRefused()
    {
        foreach (var whole in Tones.Values)
            for (var length = 0; length < 100; length++)
            {
                var error = Record.Exception(() => { Clip.Read("cut", whole[..length]); });
                Assert.True(error is null or InvalidDataException, $"{length} bytes: {error}");
            }
        Assert.Throws<InvalidDataException>(() => Clip.Read("page", "<html><body>404</body></html>"u8.ToArray()));
    }

    private static double Tone(double time) => 0.5 * Math.Sin(time * 500 * Math.Tau);
}
