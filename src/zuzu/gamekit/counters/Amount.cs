using System.Numerics;

namespace Zuzu;

/// <summary>What a counter holds and the best that it ever held, each with the value that is stored for it.</summary>
internal sealed class Amount<T>(
    Counter counter, Func<CounterConfiguration, (T Least, T Most, T Start)> limits, Func<T, T, bool> same)
    where T : struct, INumber<T>
{
    private Action<T> changed = static _ => { };
    private Action<T> bestChanged = static _ => { };

    public T Now { get; private set; }
    public T NowToSave { get; private set; }
    public T Best { get; private set; }
    public T BestToSave { get; private set; }

    /// <summary>The best amount as it was last read or written.</summary>
    public T BestSaved { get; private set; }

    private bool KeepsAmount => counter.Configuration.Save != SaveType.None;
    private bool KeepsBest => counter.Configuration.SaveBest != SaveType.None;
    private (T Least, T Most, T Start) Limits => limits(counter.Configuration);

    /// <summary>Begins with the default; from now on changes are reported with the amount before.</summary>
    public Amount<T> Begin(Action<T> reportChange, Action<T> reportBest)
    {
        Reset();
        (changed, bestChanged) = (reportChange, reportBest);
        return this;
    }

    public void Set(T amount)
    {
        if (same(amount, Now))
            return;
        var before = Now;
        Now = T.Clamp(amount, Limits.Least, Limits.Most);
        if (KeepsAmount)
            NowToSave = Now;
        changed(before);
        if (Now > Best)
            SetBest(Now);
    }

    public void Reset() => Set(Limits.Start);

    /// <summary>A stored amount outside the limits is kept as it was until the next change.</summary>
    public void Load(string key, string bestKey, Func<string, T, T> read)
    {
        var start = Limits.Start;
        var amount = KeepsAmount ? read(key, start) : start;
        Set(amount);
        NowToSave = amount;
        var best = KeepsBest ? read(bestKey, start) : start;
        SetBest(best);
        BestToSave = BestSaved = best;
    }

    /// <summary>A better best that came from another device meanwhile stays.</summary>
    public void Save(string key, string bestKey, Func<string, T, T> read, Action<string, T> write)
    {
        if (KeepsAmount)
            write(key, NowToSave);
        if (!KeepsBest)
            return;
        BestToSave = T.Max(BestToSave, read(bestKey, BestToSave));
        write(bestKey, BestToSave);
        BestSaved = BestToSave;
    }

    public void PushToSaved()
    {
        if (KeepsAmount)
            NowToSave = Now;
        if (KeepsBest)
            BestToSave = Best;
    }

    private void SetBest(T best)
    {
        if (same(best, Best))
            return;
        var before = Best;
        Best = best;
        if (KeepsBest)
            BestToSave = best;
        bestChanged(before);
    }
}
