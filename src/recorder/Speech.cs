using System.Runtime.InteropServices;
using Microsoft.ML.OnnxRuntime;
using Workshop;

namespace Recorder;

/// <summary>The model, which turns sounds into speech.</summary>
/// <param name="voices">The folder with a file for each speaker: how it sounds, for each number of sounds.</param>
public sealed class Speech(string model, string voices) : IDisposable
{
    public const int Rate = 24000;
    const int Style = 256;

    readonly InferenceSession session = new(model);

    /// <summary>Below a speed of 0.9, or with a calm of 4, a foreign sound comes before the first word.</summary>
    /// <param name="calm">Says it like a part of a text so many times as long, which takes more time.</param>
    public Wave Say(long[] sounds, string speaker, double speed, int calm = 1)
    {
        var styles = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(Path.Combine(voices, $"{speaker.ToLowerInvariant()}.bin")));
        using var tokens = OrtValue.CreateTensorValueFromMemory([0, .. sounds, 0], [1, sounds.Length + 2]);
        using var style = OrtValue.CreateTensorValueFromMemory(styles.Slice((calm * sounds.Length - 1) * Style, Style).ToArray(), [1, Style]);
        using var pace = OrtValue.CreateTensorValueFromMemory([(float)speed], [1]);
        using var options = new RunOptions();
        using var audio = session.Run(options, ["tokens", "style", "speed"], [tokens, style, pace], ["audio"]);
        return new(Rate, audio[0].GetTensorDataAsSpan<float>().ToArray());
    }

    public void Dispose() => session.Dispose();
}
