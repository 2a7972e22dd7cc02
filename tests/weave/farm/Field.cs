namespace Farm;

/// <summary>Has a written static constructor, which counts as soon as there is a field.</summary>
public class Field
{
    public static int Ploughed;

    static Field() => Register.Fields++;

    public int Size { get; } = 3;
}
