namespace Stage;

/// <summary>Big pictures of objects that were removed. Unless another has them, they are forgotten a moment later.</summary>
internal sealed class Leftovers(Engine engine)
{
    /// <summary>What follows a page often shows the same.</summary>
    private const int FramesOfGrace = 90;

    private readonly HashSet<Art> arts = [];
    private long due;

    public void Add(Art art)
    {
        arts.Add(art);
        due = engine.Clock.Frame + FramesOfGrace;
    }

    /// <summary>Says whether it was time to; not while a scene is read, whose pictures have no objects yet.</summary>
    public bool Sweep()
    {
        if (arts.Count == 0 || engine.Clock.Frame < due || engine.Scenes.Coming != null)
            return false;
        foreach (var root in engine.Scenes.Roots)
            Spare(root);
        foreach (var art in arts)
            if (art.IsBig)
                art.Forget();
        arts.Clear();
        return true;
    }

    private void Spare(SceneObject target)
    {
        if (target.Get<Picture>()?.Art is { } art)
            arts.Remove(art);
        for (var i = 0; i < target.Children.Count; i++)
            Spare(target.Children[i]);
    }
}
