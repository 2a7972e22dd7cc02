using Stage;

namespace Workshop;

/// <summary>Ogg Vorbis files.</summary>
public static class Ogg
{
    /// <summary>The tag of lines for children before school.</summary>
    public const string Slow = "slowly";

    static readonly Tool encoder = new("oggenc", "vorbis-tools");

    /// <summary>
    /// Writes a file whose header gives exactly the length of the sound; quality goes from -1 to 10.
    /// The tags tell which line it is.
    /// </summary>
    public static void Save(Wave wave, string file, double quality, Line? line = null) => encoder.Run(
        [
            "-Q", "-r", "-B", "16", "-C", $"{wave.Channels.Length}", "-R", $"{wave.Rate}", "-q", $"{quality}", "-s", "1",
            .. line == null ? Array.Empty<string>() : ["--utf8", "-t", line.Words, "-a", line.Speaker],
            .. line is { IsSlow: true } ? ["-c", Slow + "=yes"] : Array.Empty<string>(),
            "-o", file, "-"
        ],
        input: wave.To16Bit());

    /// <summary>Writes a sound that came as another kind of file.</summary>
    public static void Save(Clip clip, string file) => encoder.Run(["-Q", "-q", "4", "-s", "1", "-o", file, "-"], input: clip.ToWav());
}
