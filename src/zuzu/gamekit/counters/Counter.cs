namespace Zuzu;

/// <summary>One named amount of a game item, such as its score or its coins, with the best that it ever was.</summary>
public class Counter
{
    private readonly string key;
    private readonly string bestKey;
    private readonly Amount<int> whole;
    private readonly Amount<float> real;

    /// <param name="configuration">Its name, kind, limits and what of it is stored.</param>
    /// <param name="prefix">What its keys begin with for the whole life of the counter.</param>
    /// <param name="identifier">Its place among the counters of its item.</param>
    /// <param name="callback">Its item, which hears of every change.</param>
    public Counter(CounterConfiguration configuration, string prefix = "", int identifier = 0, ICounterChangedCallback? callback = null)
    {
        Configuration = configuration;
        Identifier = identifier;
        whole = new Amount<int>(this, static kind => (kind.IntMinimum, kind.IntMaximum, kind.IntDefault), static (a, b) => a == b).Begin(
            old => callback?.CounterIntAmountChanged(this, old),
            old => callback?.CounterIntAmountBestChanged(this, old));
        real = new Amount<float>(this, static kind => (kind.FloatMinimum, kind.FloatMaximum, kind.FloatDefault), Nearly.Equal).Begin(
            old => callback?.CounterFloatAmountChanged(this, old),
            old => callback?.CounterFloatAmountBestChanged(this, old));
        (key, bestKey) = Keys(callback);
        (key, bestKey) = (prefix + key, prefix + bestKey);
    }

    /// <summary>Its limits and defaults count from the next change on; where it is stored stays.</summary>
    public CounterConfiguration Configuration { get; set; }

    public int Identifier { get; set; }

    public int IntAmount { get => whole.Now; set => whole.Set(value); }
    public int IntAmountSaved => whole.NowToSave;
    public int IntAmountBest => whole.Best;
    public int IntAmountBestSaved => whole.BestSaved;
    public int IntAmountBestToSave => whole.BestToSave;

    public float FloatAmount { get => real.Now; set => real.Set(value); }
    public float FloatAmountSaved => real.NowToSave;
    public float FloatAmountBest => real.Best;
    public float FloatAmountBestSaved => real.BestToSave;

    internal bool IsFloat => Configuration.CounterType == CounterTypeEnum.Float;

    public void Increase(int amount) => IntAmount += amount;
    public void Increase(float amount) => FloatAmount += amount;
    public void Decrease(int amount) => IntAmount -= amount;
    public void Decrease(float amount) => FloatAmount -= amount;
    public void Set(int amount) => IntAmount = amount;
    public void Set(float amount) => FloatAmount = amount;
    public float GetInt() => IntAmount;
    public float GetFloat() => FloatAmount;

    /// <summary>Takes the one of two amounts that is of its kind.</summary>
    internal void Set(int ifWhole, float ifReal)
    {
        if (IsFloat)
            FloatAmount = ifReal;
        else
            IntAmount = ifWhole;
    }

    /// <summary>0 at the lower limit, 1 at the upper one.</summary>
    public float GetNormalisedAmount() => IsFloat
        ? (FloatAmount - Configuration.FloatMinimum) / (Configuration.FloatMaximum - Configuration.FloatMinimum)
        : (float)(IntAmount - Configuration.IntMinimum) / (Configuration.IntMaximum - Configuration.IntMinimum);

    public float GetAsPercent() => GetNormalisedAmount() * 100;

    public void Reset()
    {
        if (IsFloat)
            real.Reset();
        else
            whole.Reset();
    }

    public void LoadFromPrefs()
    {
        if (IsFloat)
            real.Load(key, bestKey, ReadFloat);
        else
            whole.Load(key, bestKey, ReadInt);
    }

    public void UpdatePreferences()
    {
        if (IsFloat)
            real.Save(key, bestKey, ReadFloat, static (key, value) => PreferencesFactory.SetFloat(key, value));
        else
            whole.Save(key, bestKey, ReadInt, static (key, value) => PreferencesFactory.SetInt(key, value));
    }

    /// <summary>What is stored next is what the counter holds now.</summary>
    public void PushToSaved()
    {
        whole.PushToSaved();
        real.PushToSaved();
    }

    private static int ReadInt(string key, int otherwise) => PreferencesFactory.GetInt(key, otherwise);

    private static float ReadFloat(string key, float otherwise) => PreferencesFactory.GetFloat(key, otherwise);

    /// <summary>Where amount and best are stored. These names stand in stored files: players, parts and other items differ.</summary>
    private (string Amount, string Best) Keys(ICounterChangedCallback? owner)
    {
        var name = Configuration.Name;
        var (amount, best) = IsFloat ? ("CF." + name, "CFH." + name) : ("CI." + name, "CIH." + name);
        return (owner, name) switch
        {
            (Player or Level, "Score") => ("TotalScore", "HS"),
            (GameItem, "Score") => (amount, "HS"),
            (Player, "Coins") => ("TotalCoins", best),
            (Player, "Lives" or "Health") => (name, best),
            (Level, "Progress") => (amount, "ProgressBest"),
            _ => (amount, best),
        };
    }
}
