using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>Takes as WAV files of 16 bits: room for the header, then the samples, then the header.</content>
public sealed partial class MicphoneTool
{
    public const int HEADER_SIZE = 44;

    /// <summary>Where takes lie in the data folder, and on the server.</summary>
    public string Dirname = Http.RecordDirname;

    /// <summary>The clip that was saved last.</summary>
    public Clip? CurrentAudioClip { get; private set; }

    /// <summary>The samples of the last <see cref="SaveWav"/>, as they stand in its file.</summary>
    public byte[] speech_Byte { get; private set; } = [];

    /// <summary>What <see cref="SaveWav"/> has saved after takes that were kept.</summary>
    public List<Clip> CurrentSaveAudioList { get; } = [];

    /// <summary>The child and the moment.</summary>
    public static string GetFileName() =>
        $"{Global.userInfo.UID}-{Clock.Now.UtcDateTime.ToString("yyMMdd-HHmmss-fff", CultureInfo.InvariantCulture)}";

    /// <summary>Saves the last take. The path is empty when nothing was heard in it; errors of the disk are raised.</summary>
    public void OnSaveWav(out string savePath)
    {
        savePath = "";
        if (completeAudioClip == null)
            return;
        var name = GetFileName();
        var path = SafePath.InData($"{Dirname}/{name}.wav");
        OnSaveWavProgrem(name, path);
        savePath = path;
    }

    public void OnSaveWavProgrem(string wavName, string savePath) => SaveWavFile(wavName, completeAudioClip, savePath);

    /// <summary>Writes the last take, and counts the given clip as saved.</summary>
    public void SaveWavFile(string wavName, Clip? clip, string savePath)
    {
        var take = completeAudioClip ?? throw new InvalidOperationException("there is no take to save");
        using (var file = CreateEmptyNew(savePath))
        {
            ConvertAndWriteNew(file, take);
            WriteHeaderNew(file, take);
        }
        CurrentAudioClip = clip;
    }

    /// <summary>The last take as a file in memory, closed; without a take only the room for a header.</summary>
    public MemoryStream GetAudioStream()
    {
        using var stream = new MemoryStream();
        stream.Write(new byte[HEADER_SIZE]);
        if (completeAudioClip is { } take)
        {
            ConvertAndWriteNew(stream, take);
            WriteHeaderNew(stream, take);
        }
        return stream;
    }

    /// <summary>Writes any clip; false, and a line in the log, when that fails.</summary>
    public bool SaveWav(string filename, Clip? clip, string savePath)
    {
        try
        {
            ArgumentNullException.ThrowIfNull(clip);
            using var file = CreateEmpty(savePath);
            ConvertAndWrite(file, clip);
            WriteHeader(file, clip);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error("error : " + error.Message);
            return false;
        }
        CurrentAudioClip = clip;
        if (isSaveSoundSuccess)
            CurrentSaveAudioList.Add(clip);
        return true;
    }

    /// <summary>A new file, in a new folder if need be, with room for the header.</summary>
    public static FileStream CreateEmptyNew(string filepath)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(filepath))!);
        File.Delete(filepath);
        return CreateEmpty(filepath);
    }

    /// <summary>An emptied file with room for the header.</summary>
    public static FileStream CreateEmpty(string filePath)
    {
        var file = File.Create(filePath);
        file.Write(new byte[HEADER_SIZE]);
        return file;
    }

    public static void ConvertAndWriteNew(Stream stream, Clip clip) => stream.Write(clip.ToWav().AsSpan(HEADER_SIZE));

    /// <summary>The same, and <see cref="speech_Byte"/> keeps what was written.</summary>
    public void ConvertAndWrite(FileStream fileStream, Clip clip) => fileStream.Write(speech_Byte = clip.ToWav()[HEADER_SIZE..]);

    public static void WriteHeaderNew(Stream stream, Clip clip)
    {
        stream.Position = 0;
        stream.Write(clip.WavHeader());
    }

    /// <summary>The same, and the file is closed.</summary>
    public static void WriteHeader(Stream stream, Clip clip)
    {
        using (stream)
            WriteHeaderNew(stream, clip);
    }
}
