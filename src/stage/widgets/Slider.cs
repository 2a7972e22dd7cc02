namespace Stage;

/// <summary>A handle that slides along the object and stands for a number. Upright ones grow upwards.</summary>
public class Slider : Widget
{
    private float value;
    private float grip;

    /// <summary>Raised with the new value, also when code changed it.</summary>
    public readonly Signal<float> Changed = new();

    /// <summary>The child that slides.</summary>
    [Stored(Required = true)]
    public SceneObject? Handle { get; set; }

    /// <summary>A picture whose filled part follows the handle.</summary>
    [Stored]
    public Picture? Bar { get; set; }

    [Stored]
    public bool Upright { get; set; }

    [Stored]
    public float Min { get; set; }

    [Stored]
    public float Max { get; set; } = 1;

    /// <summary>Takes only whole numbers.</summary>
    [Stored]
    public bool Whole { get; set; }

    /// <summary>From <see cref="Min"/> to <see cref="Max"/>; what is not a number counts as the least.</summary>
    [Stored]
    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetQuietly(value);
            if (this.value != before && Object?.Scene != null)
                Changed.Raise(this.value);
        }
    }

    private int Axis => Upright ? 1 : 0;

    /// <summary>The value as a share of the way from least to most.</summary>
    private float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    /// <summary>Changes the value without telling anybody.</summary>
    public void SetQuietly(float now)
    {
        value = now;
        if (Object is { Showing: true })
            ShowValue();
    }

    protected internal override void OnShown() => ShowValue();

    /// <summary>The handle is taken where it is touched; elsewhere it jumps under the finger.</summary>
    protected internal override void OnPointerDown(Pointer pointer)
    {
        if (!Takes(pointer))
            return;
        grip = Handle!.Covers(pointer.At) ? FromMiddle(pointer) : 0;
        Follow(pointer);
    }

    protected internal override void OnPointerDrag(Pointer pointer)
    {
        if (Takes(pointer))
            Follow(pointer);
    }

    /// <summary>Brings the value between its ends, and the handle to the value.</summary>
    protected void ShowValue()
    {
        value = float.IsNaN(value) ? Min : Math.Clamp(Whole ? MathF.Round(value) : value, Min, Math.Max(Min, Max));
        var room = Object.Extent[Axis] - Handle!.Extent[Axis];
        var place = Handle.LocalAt;
        place[Axis] = Share * room + Handle.Pivot[Axis] * Handle.Extent[Axis] - Object.Pivot[Axis] * Object.Extent[Axis];
        Handle.LocalAt = place;
        Bar?.Amount = Share;
    }

    private void Follow(Pointer pointer)
    {
        var room = Object.Extent[Axis] - Handle!.Extent[Axis];
        var low = Object.FromScreen(pointer.At)[Axis] + Object.Pivot[Axis] * Object.Extent[Axis] - grip - Handle.Extent[Axis] / 2;
        Value = Min + (room > 0 ? low / room : 0) * (Max - Min);
    }

    private float FromMiddle(Pointer pointer) =>
        Handle!.FromScreen(pointer.At)[Axis] + (Handle.Pivot[Axis] - 0.5f) * Handle.Extent[Axis];
}
