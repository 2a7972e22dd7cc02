/*
 * Computes a tone or filtered noise sample by sample and adds it to a buffer that the caller has
 * made long enough for start plus length.
 */
namespace Workshop;

/// <summary>A made sound, a soft tone or a breath of noise, gliding from one pitch to another. Times in seconds, loudness up to 100.</summary>
public sealed record Tone(bool Noise, double From, double To, double Length, double Loudness, double Start, bool Swells)
{
    const double Rise = 0.004;

    public void AddTo(float[] samples, int rate)
    {
        // The fixed seed makes the same noise on every run.
        var random = new Random(1);
        double turn = 0, low = 0, band = 0;
        var first = (int)(Start * rate);
        for (var i = 0; i < (int)(Length * rate); i++)
        {
            var way = i / (Length * rate);
            // Glides by equal ratios: from 400 to 100 it passes 200 halfway. Neither pitch may be
            // 0.
            var pitch = From * Math.Pow(To / From, way);
            // Summing up the phase keeps the wave unbroken while the pitch changes.
            turn += 2 * Math.PI * pitch / rate;
            double sound;
            if (Noise)
            {
                var width = 2 * Math.Sin(Math.PI * Math.Min(pitch, rate / 7.0) / rate);
                low += width * band;
                band += width * (random.NextDouble() * 2 - 1 - low - 0.8 * band);
                sound = band;
            }
            else
                sound = Math.Sin(turn) + 0.18 * Math.Sin(2 * turn) + 0.06 * Math.Sin(3 * turn);
            // A swell peaks after a quarter of its length; other sounds rise within 4 milliseconds
            // and die away to under 1 percent.
            var loudness = Swells ? Math.Pow(Math.Sin(Math.PI * Math.Sqrt(way)), 2) : Math.Min(1, way * Length / Rise) * Math.Exp(-5 * way);
            samples[first + i] += (float)(sound * loudness);
        }
    }
}
