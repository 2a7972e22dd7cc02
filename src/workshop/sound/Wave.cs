using System.Buffers.Binary;

namespace Workshop;

/// <summary>A piece of sound in one or two channels, and what can be done to make it pleasant.</summary>
public sealed class Wave(int rate, params float[][] channels)
{
    const float Silence = 0.01f;

    public int Rate => rate;
    public float[][] Channels => channels;
    public int Samples => channels[0].Length;

    /// <summary>In seconds.</summary>
    public double Length => (double)Samples / rate;

    public float Peak => channels.Max(samples => samples.Select(Math.Abs).DefaultIfEmpty().Max());

    public byte[] To16Bit()
    {
        var bytes = new byte[Samples * channels.Length * 2];
        for (var i = 0; i < Samples; i++)
            for (var c = 0; c < channels.Length; c++)
            {
                var value = (short)(Math.Clamp(channels[c][i], -1, 1) * 32767);
                BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan((i * channels.Length + c) * 2), value);
            }
        return bytes;
    }

    /// <summary>With some seconds of silence before it.</summary>
    public Wave After(double seconds) => Each(samples => [.. new float[(int)(seconds * rate)], .. samples]);

    public Wave LowCut(double pitch)
    {
        var turn = 2 * Math.PI * pitch / rate;
        var (cos, alpha) = (Math.Cos(turn), Math.Sin(turn) / Math.Sqrt(2));
        var (b0, b1, a0, a1, a2) = ((1 + cos) / 2, -1 - cos, 1 + alpha, -2 * cos, 1 - alpha);
        return Each(samples =>
        {
            double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
            return Array.ConvertAll(samples, x =>
            {
                var y = (b0 * x + b1 * x1 + b0 * x2 - a1 * y1 - a2 * y2) / a0;
                (x2, x1, y2, y1) = (x1, x, y1, y);
                return (float)y;
            });
        });
    }

    /// <summary>Leaves out the silence before and after, and of each pause what is longer than this.</summary>
    public Wave ShortenPauses(double longest)
    {
        var block = rate / 100;
        var threshold = Peak * Silence;
        var loud = Enumerable.Range(0, Samples / block)
            .Where(i => channels.Any(samples => samples.AsSpan(i * block, block).ContainsAnyExceptInRange(-threshold, threshold)))
            .ToList();
        var kept = loud.Zip(loud.Skip(1).Append(loud.LastOrDefault()))
            .SelectMany(pair => Enumerable.Range(pair.First, Math.Clamp(pair.Second - pair.First, 1, (int)(longest * 100))))
            .ToList();
        return Each(samples => [.. kept.SelectMany(i => samples.AsSpan(i * block, block).ToArray())]);
    }

    /// <summary>Gives the whole this loudness, in dB below full scale.</summary>
    public Wave Level(double decibels)
    {
        var gain = (float)(Math.Pow(10, decibels / 20) / Math.Max(Loudness(), 1e-6));
        return Each(samples => Array.ConvertAll(samples, x => x * gain));
    }

    /// <summary>Rounds off the few highest peaks, which would crackle.</summary>
    public Wave RoundPeaks() => Each(samples => Array.ConvertAll(samples, Round));

    static float Round(float x)
    {
        const float straight = 0.6f, most = 0.9f;
        var over = Math.Abs(x) - straight;
        return over <= 0 ? x : Math.Sign(x) * (straight + (most - straight) * MathF.Tanh(over / (most - straight)));
    }

    /// <summary>Ends here; what still sounds then goes on over the beginning, so that nobody hears the seam when it starts again.</summary>
    public Wave Loop(double end) => Each(samples =>
    {
        var length = (int)(end * rate);
        var result = samples[..length];
        for (var i = length; i < samples.Length; i++)
            result[i % length] += samples[i];
        return result;
    });

    /// <summary>Sounds at the same time; as long as the longest.</summary>
    public static Wave Mix(IReadOnlyList<Wave> waves)
    {
        var mix = waves.MaxBy(wave => wave.Samples)!.Each(samples => new float[samples.Length]);
        foreach (var wave in waves)
            for (var c = 0; c < mix.Channels.Length; c++)
                for (var i = 0; i < wave.Samples; i++)
                    mix.Channels[c][i] += wave.Channels[c][i];
        return mix;
    }

    public Wave Fade(double start, double end) => Each(samples =>
    {
        var (first, last) = (start * rate, end * rate);
        return [.. samples.Select((x, i) => (float)(x * Math.Min(1, Math.Min(i / first, (samples.Length - 1 - i) / last))))];
    });

    /// <summary>The mean of all moments that are not much softer than the loudest, as a small loudspeaker gives them.</summary>
    double Loudness()
    {
        var block = rate / 20;
        var audible = LowCut(150).Channels;
        var powers = Enumerable.Range(0, (Samples + block - 1) / block)
            .Select(i => audible.Average(samples => Power(samples.AsSpan(i * block, Math.Min(block, Samples - i * block)))))
            .ToList();
        var least = powers.DefaultIfEmpty().Max() / 300;
        return Math.Sqrt(powers.Where(power => power >= least).DefaultIfEmpty().Average());
    }

    static double Power(ReadOnlySpan<float> samples)
    {
        double sum = 0;
        foreach (var x in samples)
            sum += x * x;
        return sum / samples.Length;
    }

    Wave Each(Func<float[], float[]> change) => new(rate, Array.ConvertAll(channels, samples => change(samples)));
}
