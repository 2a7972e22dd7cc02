namespace Stage;

/// <summary>A number that is drawn anew each time; written "0.5..2", or "3" for always the same.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float always) => new(always, always);

    public static Between Read(string text) => text.Split("..") is [var least, var most]
        ? new Between(Values.Number(least), Values.Number(most))
        : Values.Number(text);

    public float Draw() => float.Lerp(Least, Most, Engine.Luck.NextSingle());
}
