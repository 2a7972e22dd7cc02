using Stage;

namespace Zuzu;

/// <summary>The opponent of a challenge: it jeers at mistakes, right answers take its health, and without any it falls over.</summary>
public sealed class Monster : Component
{
    [Child("")] private Animator moves = null!;
    [Child("")] private SoundSource voice = null!;
    [Child("HP_Bg/HP_Fill")] private Picture health = null!;

    /// <summary>From 1 down to 0.</summary>
    public float Health => health.Amount;

    /// <summary>Leaves for the page that thanks the child.</summary>
    public static void NextScene() => WayOn.To("PlayVideo");

    /// <summary>Makes a sound.</summary>
    /// <param name="sound">What is heard.</param>
    /// <param name="cutIn">The sound before it stops.</param>
    public void Utter(Clip sound, bool cutIn = false)
    {
        if (cutIn)
            voice.Stop();
        voice.PlayOnce(sound);
    }

    public void Jeer() => moves.Trigger("isjeer");

    /// <summary>It flinches, and its bar runs down by a share of the whole.</summary>
    public Motion Hit(float share, double seconds)
    {
        moves.Trigger("ishit");
        return health.FillTo(Math.Max(0, Health - share), seconds);
    }

    public void Tumble() => moves.Set("istumble");
}
