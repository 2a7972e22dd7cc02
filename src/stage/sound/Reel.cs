using System.Numerics;

namespace Stage;

/// <summary>The next part of a long clip: one thread decodes into it while the mixer takes from it, and neither waits.</summary>
internal sealed class Reel(Clip clip, int place)
{
    private const int Size = 1 << 15;
    private const int Portion = 1 << 12;

    private readonly Vector2[] frames = new Vector2[Size];
    private Decoder? decoder;
    private long written;
    private long taken;

    /// <summary>False when the decoding is late.</summary>
    public bool TryTake(out Vector2 frame)
    {
        frame = frames[taken % Size];
        if (taken == Volatile.Read(ref written))
            return false;
        Volatile.Write(ref taken, taken + 1);
        return true;
    }

    /// <summary>Decodes as much as there is room for.</summary>
    public void Feed(bool loop)
    {
        if (decoder == null)
        {
            decoder = clip.Open();
            decoder.Skip(place);
        }
        while (written - Volatile.Read(ref taken) <= Size - Portion)
        {
            if (place == clip.Frames)
            {
                if (!loop)
                    return;
                decoder = clip.Open();
                place = 0;
            }
            var count = Math.Min(Portion - (int)(written % Portion), clip.Frames - place);
            decoder.Read(frames.AsSpan((int)(written % Size), count));
            place += count;
            Volatile.Write(ref written, written + count);
        }
    }
}
