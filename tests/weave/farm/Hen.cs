using System.Runtime.CompilerServices;

namespace Farm;

/// <summary>One member of each kind that can be patched.</summary>
public class Hen : Animal
{
    public List<string> Log = ["hatched"];

    private readonly string secret = "behind the roof";

    public Hen(string name) : base(name.Trim())
    {
        Log.Add($"called {name}");
    }

    public Hen() : this("Berta")
    {
        Log.Add("unnamed");
    }

    public int Eggs { get; set; }

    public Mood Mood => Mood.Calm;

    public static int Legs(int hens) => 2 * hens;

    public override string Speak() => base.Speak() + "cluck";

    public string Hide() => Whisper(secret.Length);

    public string Eat(int grains) => $"{grains} grains";

    public string Eat(string what) => what;

    public float? Weigh(float scale) => scale * 2;

    public bool Find(string place, ref int steps, out string found)
    {
        steps++;
        found = place;
        return true;
    }

    public IEnumerable<int> Lay(int count)
    {
        for (var egg = 1; egg <= count; egg++)
            yield return egg;
    }

    public async Task<int> Hatch()
    {
        await Task.Yield();
        return Eggs;
    }

    public T Carry<T>(T load) where T : notnull => load;

    public Func<int> Counter() => () => Eggs + 1;

    /// <summary>Compiled at once with all optimisation, <see cref="Eggs"/> put into the loop.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static int CountEggs(Hen hen, int times)
    {
        var sum = 0;
        for (var time = 0; time < times; time++)
            sum += hen.Eggs;
        return sum;
    }

    private static string Whisper(int number) => $"pst {number}";

    public sealed class Nest
    {
        public string Straw() => "soft";
    }
}
