using System.Runtime.CompilerServices;

namespace Farm;

/// <summary>The rarer shapes of code, which must come through weaving as they were.</summary>
public class Yard<T>(T first, int size = 3) : IDisposable
    where T : class
{
    private static readonly Lazy<string> sign = new(() => $"yard of {typeof(T).Name}");
    [ThreadStatic]
    private static int visits;

    private readonly T[] places = [first, .. Enumerable.Repeat(first, size - 1)];

    public event Action<T>? Left;

    public static string Sign => sign.Value;

    public T this[Index at]
    {
        get => places[at];
        set => places[at] = value;
    }

    public static Yard<T> operator +(Yard<T> yard, T guest) => new(guest, yard.places.Length + 1);

    public ref T Place(int number) => ref places[number];

    public ReadOnlySpan<T> Some(Range range) => places.AsSpan(range);

    public int Count(in int start, ReadOnlySpan<char> text, params T[] more) => start + text.Length + more.Length;

    public unsafe void Nothing(int* place) => *place = 0;

    /// <summary>Starts with a try, and jumps back to its first line.</summary>
    public int Wander(int steps)
    {
        while (true)
        {
            try
            {
                if (++visits > steps)
                    return visits;
            }
            finally
            {
                Left?.Invoke(places[0]);
            }
        }
    }

    public async IAsyncEnumerable<T> Walk([EnumeratorCancellation] CancellationToken stop = default)
    {
        foreach (var place in places)
        {
            await Task.Delay(0, stop);
            yield return place;
        }
    }

    public async ValueTask<string> Meet<TOther>(TOther other) where TOther : struct, IFormattable
    {
        try
        {
            await foreach (var place in Walk())
                return $"{place} {Greet(other)}";
            return Sign;
        }
        finally
        {
            visits = 0;
        }

        string Greet(IFormattable guest) => $"{guest} in {size}";
    }

    public void Dispose() => GC.SuppressFinalize(this);

    ~Yard() => visits--;

    public readonly record struct Corner(int X, int Y)
    {
        public static readonly Corner None;
        public static Corner Last = new(9, 9);

        public int Sum => X + Y;
    }

    public record Guest(string Name, int Age = 5)
    {
        public Guest Older() => this with { Age = Age + 1 };
    }
}
