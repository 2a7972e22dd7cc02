namespace Stage;

/// <summary>Keeps all that stands below the object together in the drawing order, and fades it as one.</summary>
public sealed class Group : Component
{
    private float opacity = 1;

    /// <summary>Multiplied into everything below.</summary>
    [Stored]
    public float Opacity
    {
        get => opacity;
        set
        {
            opacity = Math.Clamp(value, 0, 1);
            Engine.Redraw();
        }
    }

    /// <summary>Off: the pointer passes through everything below.</summary>
    [Stored]
    public bool TakesHits
    {
        get;
        set
        {
            field = value;
            Engine.Redraw();
        }
    } = true;
}
