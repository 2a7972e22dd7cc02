namespace Stage;

/// <summary>A scene on its way in the background.</summary>
public sealed class SceneLoad
{
    /// <summary>The progress at which all is read, and only the change itself is left.</summary>
    public const float Prepared = 0.9f;

    internal SceneLoad(string name, long begun) => (Name, Begun) = (name, begun);

    public string Name { get; }

    /// <summary>0 to 1; it stops at <see cref="Prepared"/> while <see cref="Hold"/> is set.</summary>
    public float Progress { get; internal set; }

    public bool Done { get; internal set; }

    /// <summary>The scene's file was refused, and the scene before goes on.</summary>
    public bool Failed { get; internal set; }

    /// <summary>Keeps the finished scene back.</summary>
    public bool Hold { get; set; }

    /// <summary>The frame in which it was asked for.</summary>
    internal long Begun { get; }

    /// <summary>Set for a scene that is to lie over the running one.</summary>
    internal HashSet<Art>? PicturesBeneath { get; set; }

    /// <summary>Nothing is left to read ahead: its pictures are there, or could not be read.</summary>
    internal bool IsPrepared { get; set; } = true;

    internal bool Ready => IsPrepared && !Hold;
}
