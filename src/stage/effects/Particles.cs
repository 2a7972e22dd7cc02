using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Stage;

/// <summary>
/// Many small pictures that start somewhere in the object's rectangle and fly by themselves: confetti, sparks, dust, snow.
/// Lengths are picture pixels, also in a world. Hiding the object takes them all away.
/// </summary>
public sealed partial class Particles : Visual
{
    private readonly List<Particle> flying = [];
    private double time;
    private double owed;
    private Matrix3x2 before;

    public Particles() => TakesHits = false;

    /// <summary>Each particle is one of these; with none it is a white dot 32 across.</summary>
    [Stored]
    public Art[] Arts { get; set; } = [];

    /// <summary>Each particle is tinted with one of these.</summary>
    [Stored]
    public SKColor[] Inks { get; set; } = [];

    /// <summary>How many start at once with every <see cref="Play"/>.</summary>
    [Stored]
    public int Burst { get; set; }

    /// <summary>How many start each second while it plays.</summary>
    [Stored]
    public float Rate { get; set; }

    /// <summary>How long it plays; 0 for until it is stopped.</summary>
    [Stored]
    public double Seconds { get; set; }

    /// <summary>Seconds from <see cref="Play"/> to the first particles.</summary>
    [Stored]
    public double Delay { get; set; }

    [Stored]
    public bool PlayOnShow { get; set; } = true;

    /// <summary>No more than these fly at once.</summary>
    [Stored]
    public int Most { get; set; } = 300;

    /// <summary>Seconds that a particle lasts.</summary>
    [Stored]
    public Between Life { get; set; } = 1;

    /// <summary>Pixels a second at its start.</summary>
    [Stored]
    public Between Speed { get; set; } = 300;

    /// <summary>Where it flies: degrees counter-clockwise from the right.</summary>
    [Stored]
    public Between Direction { get; set; } = new(0, 360);

    /// <summary>Its size as a multiple of the picture's.</summary>
    [Stored]
    public Between Grain { get; set; } = 1;

    /// <summary>Degrees a second; one that spins starts at any angle.</summary>
    [Stored]
    public Between Spin { get; set; }

    /// <summary>What is added to its speed each second: "0,-900" lets it fall.</summary>
    [Stored]
    public Vector2 Gravity { get; set; }

    /// <summary>How much the air slows it: at 1 a third of the speed is left after a second.</summary>
    [Stored]
    public float Drag { get; set; }

    /// <summary>Its size during its life.</summary>
    [Stored]
    public ValueCurve? Grow { get; set; }

    /// <summary>Its opacity during its life.</summary>
    [Stored]
    public ValueCurve? Fade { get; set; }

    /// <summary>Its tint during its life.</summary>
    [Stored]
    public Gradient? Colours { get; set; }

    /// <summary>Particles stay where they are when the object moves on.</summary>
    [Stored]
    public bool Trails { get; set; }

    [Stored]
    public bool OnRealTime { get; set; }

    /// <summary>Whether new particles still start.</summary>
    public bool Playing { get; private set; }

    /// <summary>How many fly now.</summary>
    public int Count => flying.Count;

    /// <summary>From the units that particles fly in to those of the object's space.</summary>
    private Matrix3x2 Place => Matrix3x2.CreateScale(1 / Object.PixelsPerUnit) * Object.World;

    private struct Particle
    {
        public Vector2 At, Velocity;
        public float Age, Life, Grain, Turn, Spin;
        public int Art;
        public SKColor Ink;
    }

    /// <summary>Begins anew; those that fly already go on.</summary>
    public void Play()
    {
        (time, owed, Playing, before) = (-Delay, Burst, true, Place);
        Feed(0);
    }

    /// <summary>Starts no more; those that fly live to their end.</summary>
    public void Stop() => Playing = false;

    /// <summary>Stops, and takes away those that fly.</summary>
    public void Clear()
    {
        Stop();
        flying.Clear();
        Repaint();
    }

    /// <summary>Starts some now, whether it plays or not.</summary>
    public void Emit(int count)
    {
        for (count = Math.Min(count, Most - flying.Count); count > 0; count--)
            flying.Add(NewParticle());
        Repaint();
    }

    protected internal override void OnShown()
    {
        before = Place;
        if (PlayOnShow)
            Play();
    }

    protected internal override void OnHidden() => Clear();

    protected internal override void OnLateFrame()
    {
        var step = OnRealTime ? Clock.FrameStep : Clock.Step;
        if (Trails)
            StayBehind();
        if (step > 0 && flying.Count > 0)
            Fly((float)step);
        if (Playing)
            Feed(step);
    }

    private Particle NewParticle()
    {
        var chance = Engine.Luck;
        var (y, x) = MathF.SinCos(float.DegreesToRadians(Direction.Draw()));
        return new()
        {
            At = (new Vector2(chance.NextSingle(), chance.NextSingle()) - Object.Pivot) * Object.Extent * Object.PixelsPerUnit,
            Velocity = new Vector2(x, y) * Speed.Draw(),
            Life = Math.Max(Life.Draw(), (float)Clock.FrameStep),
            Grain = Grain.Draw(),
            Turn = Spin == default ? 0 : chance.Next(360),
            Spin = Spin.Draw(),
            Art = chance.Next(Arts.Length),
            Ink = Inks.Length == 0 ? SKColors.White : Inks[chance.Next(Inks.Length)],
        };
    }

    private void Feed(double step)
    {
        if ((time += step) < 0)
            return;
        owed += Rate * step;
        if (owed >= 1)
            Emit((int)owed);
        owed %= 1;
        Playing = Rate > 0 && (Seconds <= 0 || time < Seconds);
    }

    private void Fly(float step)
    {
        var kept = MathF.Exp(-Drag * step);
        foreach (ref var particle in CollectionsMarshal.AsSpan(flying))
        {
            particle.Velocity = (particle.Velocity + Gravity * step) * kept;
            particle.At += particle.Velocity * step;
            particle.Turn += particle.Spin * step;
            particle.Age += step;
        }
        flying.RemoveAll(static particle => particle.Age >= particle.Life);
        Repaint();
    }

    private void StayBehind()
    {
        var now = Place;
        if (now != before && Matrix3x2.Invert(now, out var inward))
            foreach (ref var particle in CollectionsMarshal.AsSpan(flying))
                particle.At = Vector2.Transform(particle.At, before * inward);
        before = now;
    }
}
