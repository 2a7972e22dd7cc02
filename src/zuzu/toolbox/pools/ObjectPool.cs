using Stage;

namespace Zuzu;

/// <summary>Lends copies of a template, and keeps those that come back for the next time.</summary>
public sealed class ObjectPool : Component
{
    public string Template = "";

    /// <summary>Copies that are made beforehand, spread over some frames.</summary>
    public int Preload, PreloadFrames;

    /// <summary>When so many are out, the one that was lent first is lent again.</summary>
    public int Limit = int.MaxValue;

    /// <summary>Spare copies above this number go, some in each pass.</summary>
    public int CullAbove = int.MaxValue, CullPerPass = 1;

    public double SecondsToCull = 60;

    private readonly List<SceneObject> lent = [];
    private readonly Queue<SceneObject> spare = [];

    public int Count => lent.Count + spare.Count;

    public SceneObject Take()
    {
        if (lent.Count >= Limit)
            GiveBack(lent[0]);
        var copy = spare.Count > 0 ? spare.Dequeue() : Make();
        lent.Add(copy);
        copy.Visible = true;
        return copy;
    }

    public void GiveBack(SceneObject copy)
    {
        if (!lent.Remove(copy))
            return;
        copy.Visible = false;
        spare.Enqueue(copy);
    }

    protected override void OnShown() => Engine.Start(Tend(), this);

    private SceneObject Make()
    {
        var copy = Library.Template(Template).Copy(Object);
        copy.Visible = false;
        return copy;
    }

    private IEnumerator<Wait> Tend()
    {
        while (Count < Math.Min(Preload, Limit))
        {
            spare.Enqueue(Make());
            yield return Wait.RealSeconds(Clock.FrameStep * PreloadFrames / Preload);
        }
        while (true)
        {
            yield return Wait.Seconds(SecondsToCull);
            for (var i = 0; i < CullPerPass && Count > CullAbove && spare.Count > 0; i++)
                spare.Dequeue().Remove();
        }
    }
}
