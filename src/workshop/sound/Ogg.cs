namespace Workshop;

/// <summary>Ogg Vorbis files.</summary>
public static class Ogg
{
    static readonly Tool encoder = new("oggenc", "vorbis-tools");

    /// <summary>Writes a file whose header gives exactly the length of the sound; quality goes from -1 to 10.</summary>
    public static void Save(Wave wave, string file, double quality) => encoder.Run(
        ["-Q", "-r", "-B", "16", "-C", $"{wave.Channels.Length}", "-R", $"{wave.Rate}", "-q", $"{quality}", "-s", "1", "-o", file, "-"],
        input: wave.To16Bit());
}
