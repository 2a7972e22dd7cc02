namespace Stage;

/// <summary>What the head of a sound file tells, and the way to its samples.</summary>
internal sealed record SoundFile(int Rate, int Channels, int Frames, Func<Decoder> Open)
{
    /// <summary>Recognises a file by its content; raises an <see cref="InvalidDataException"/> when it is no sound.</summary>
    public static SoundFile Read(byte[] data)
    {
        var file = WavFile.Fits(data) ? WavFile.Read(data)
            : OggFile.Fits(data) ? OggFile.Read(data)
            : Mp3File.Fits(data) ? Mp3File.Read(data)
            : throw new InvalidDataException("neither WAV nor Ogg Vorbis nor MP3");
        return file is { Rate: > 0, Channels: > 0, Frames: > 0 } ? file : throw new InvalidDataException("a sound without samples");
    }
}
