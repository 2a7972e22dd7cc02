using System.Numerics;

namespace Stage;

/// <summary>Lets the object's <see cref="Line"/> run behind it: through the places where it has just been, the newest first.</summary>
public sealed class Trail : Component
{
    private readonly List<(Vector2 At, double Time)> passed = [];

    [Child("")] private Line line = null!;

    /// <summary>How long a place stays part of it.</summary>
    [Stored]
    public double Seconds { get; set; } = 0.3;

    /// <summary>Forgets the way so far: call it when the object has jumped.</summary>
    public void Clear()
    {
        passed.Clear();
        line.Count = 0;
    }

    protected internal override void OnShown() => Clear();

    protected internal override void OnLateFrame()
    {
        var before = passed.Count;
        while (passed.Count > 1 && Clock.Time - passed[0].Time > Seconds)
            passed.RemoveAt(0);
        var moved = passed.Count == 0 || passed[^1].At != Object.WorldAt;
        if (moved)
            passed.Add((Object.WorldAt, Clock.Time));
        if (!moved && passed.Count == before)
            return;
        line.Count = passed.Count;
        for (var i = 0; i < passed.Count; i++)
            line[i] = passed[^(i + 1)].At;
    }
}
