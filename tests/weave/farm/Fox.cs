using System.Runtime.CompilerServices;

namespace Farm;

/// <summary>Always fails, and says in which line.</summary>
public class Fox
{
    private static int visits;

    public Fox()
    {
    }

    public Fox(int night)
    {
        visits += night;
        throw Caught();
    }

    public static Exception Caught([CallerLineNumber] int line = 0) => new InvalidOperationException($"{line}");

    public int Sneak()
    {
        visits++;

        throw Caught();
    }

    public IEnumerable<int> Steal()
    {
        yield return visits;
        throw Caught();
    }

    public Action Plan() => () =>
    {
        visits++;
        throw Caught();
    };
}
