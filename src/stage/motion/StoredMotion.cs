using System.Numerics;

namespace Stage;

/// <summary>A motion that is kept with its object: it plays whenever the object is shown, or when code says so.</summary>
public sealed class StoredMotion : Component
{
    private Motion? motion;
    private (Vector2 At, float Turn, Vector2 Scale, float Opacity) rest;

    /// <summary>How far it moves.</summary>
    [Stored]
    public Vector2 Move { get; set; }

    /// <summary>How far it turns, in degrees.</summary>
    [Stored]
    public float Turn { get; set; }

    /// <summary>How many times as big it gets.</summary>
    [Stored]
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>What its opacity is multiplied with.</summary>
    [Stored]
    public float Fade { get; set; } = 1;

    /// <summary>Begins at the other end and comes to rest: how things appear.</summary>
    [Stored]
    public bool Appears { get; set; }

    [Stored]
    public double Seconds { get; set; } = 0.4;

    /// <summary>Seconds before it begins.</summary>
    [Stored]
    public double Delay { get; set; }

    /// <summary>Legs there and back; below 0 without end.</summary>
    [Stored]
    public int Legs { get; set; } = 1;

    [Stored]
    public Easing Ease { get; set; }

    [Stored]
    public bool PlayOnShow { get; set; } = true;

    /// <summary>Goes on while game time stands still.</summary>
    [Stored]
    public bool OnRealTime { get; set; }

    public bool Playing => motion is { Playing: true };

    /// <summary>Plays from the start.</summary>
    public void Play()
    {
        Stop();
        rest = (Object.At, Object.Turn, Object.Scale, Opacity);
        motion = new Tween<float>(Object, () => 0, Show, 1, Seconds, float.Lerp).Ease(Ease).After(Delay).Legs(Legs)
            .OnRealTime(OnRealTime).OwnedBy(this);
        Show(0);
    }

    /// <summary>Ends it and puts the object back as it was.</summary>
    public void Stop()
    {
        if (motion is not { Running: true })
            return;
        motion.Kill();
        Show(Appears ? 1 : 0);
    }

    protected internal override void OnShown()
    {
        if (PlayOnShow)
            Play();
    }

    protected internal override void OnHidden() => Stop();

    private float Opacity
    {
        get => Get<Group>()?.Opacity ?? Get<Visual>()?.Opacity ?? 1;
        set
        {
            if (Get<Group>() is { } group)
                group.Opacity = value;
            else
                Get<Visual>()?.Opacity = value;
        }
    }

    private void Show(float share)
    {
        if (Appears)
            share = 1 - share;
        if (Move != Vector2.Zero)
            Object.At = rest.At + Move * share;
        if (Turn != 0)
            Object.Turn = rest.Turn + Turn * share;
        if (Scale != Vector2.One)
            Object.Scale = rest.Scale * Vector2.Lerp(Vector2.One, Scale, share);
        if (Fade != 1)
            Opacity = rest.Opacity * float.Lerp(1, Fade, share);
    }
}
