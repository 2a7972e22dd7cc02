namespace Stage;

/// <summary>Shows where a scroll area stands, and moves it. 0 is left or bottom, 1 right or top.</summary>
public sealed class ScrollBar : Slider
{
    private float length = 1;

    /// <summary>The share of the content that is in view: the length of the handle. Where all is in view there is no handle.</summary>
    public float Length
    {
        get => length;
        set
        {
            if (length == value)
                return;
            length = value;
            var axis = Upright ? 1 : 0;
            var size = Handle!.Size;
            size[axis] = Math.Max(Object.Extent[axis] * value, Math.Min(size[1 - axis], Object.Extent[axis]));
            Handle.Size = size;
            Handle.Visible = value < 1;
            ShowValue();
        }
    }

    protected internal override void OnCreated() => Handle!.Visible = length < 1;
}
