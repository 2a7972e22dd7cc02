namespace Stage;

/// <summary>Leads a value of an object along keys: "time:value time:value …", in seconds of the clip.</summary>
public abstract class KeyClip<T> : TimelineClip
{
    private Keys<T> keys = null!;

    [Stored(Required = true)]
    public SceneObject? Target { get; set; }

    [Stored(Required = true)]
    public string? Keys
    {
        get;
        set
        {
            field = value;
            keys = Stage.Keys.Read(value!, Read, Linear);
            Length = Math.Max(Length, keys.Length);
        }
    }

    /// <summary>Straight from key to key; else each is reached softly.</summary>
    [Stored]
    public bool Linear
    {
        get;
        set
        {
            field = value;
            if (Keys is { } written)
                Keys = written;
        }
    }

    private protected abstract T Read(string text);

    private protected abstract void Show(SceneObject target, Keys<T> keys, double time);

    protected internal override void OnFrame(double time, float weight) => Show(Target!, keys, time);

    protected internal override void OnJump(double time) => Show(Target!, keys, time);
}
