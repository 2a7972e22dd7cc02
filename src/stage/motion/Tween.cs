namespace Stage;

/// <summary>Leads one value from where it stands to another.</summary>
public sealed class Tween<T> : Motion
{
    private readonly Func<T> read;
    private readonly Action<T> write;
    private readonly Func<T, T, float, T> between;
    private readonly T to;
    private T from = default!;
    private bool begun;

    /// <param name="target">What is moved; the tween ends with it.</param>
    /// <param name="read">Gives the value at the beginning of the motion.</param>
    /// <param name="write">Takes each new value.</param>
    /// <param name="to">The value at the end.</param>
    /// <param name="seconds">How long it takes.</param>
    /// <param name="between">The value at a share of the way from one to another.</param>
    public Tween(object? target, Func<T> read, Action<T> write, T to, double seconds, Func<T, T, float, T> between)
    {
        Target = target;
        this.read = read;
        this.write = write;
        this.to = to;
        this.between = between;
        Length = seconds;
    }

    protected internal override double Length { get; }

    /// <summary>Begins at a value of its own instead of the one found.</summary>
    public Tween<T> From(T value)
    {
        from = value;
        begun = true;
        write(value);
        return this;
    }

    protected internal override void Show(float share)
    {
        if (!begun)
        {
            from = read();
            begun = true;
        }
        write(between(from, to, share));
    }
}
