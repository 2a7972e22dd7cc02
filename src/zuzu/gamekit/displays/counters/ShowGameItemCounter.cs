/*
 * Formats the amounts and limits of a counter into the label beside the component. While shown, it
 * listens for a change of language, which reads the format anew and writes the label again. The
 * subclasses differ only in the kind of item whose counter they show.
 */
using Stage;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Writes a counter of a game item on the label beside it.</summary>
/// <param name="kind">None: the kind that the scene names.</param>
public abstract class ShowGameItemCounter(ItemKind? kind) : GameItemContextBaseSelectableTypeRunnableCounter
{
    private readonly Caption caption = new();
    private string? format;

    /// <summary>{0} is the amount, {1} the best one, {2} and {3} those that are stored, {4} and {5} the limits, {6} percent.</summary>
    public LocalisableText Text = new("{0}");

    /// <summary>
    /// A fixed kind goes straight to its own items; with null the base class decides.
    /// </summary>
    public override IBaseGameItemManager? GetIBaseGameItemManager() =>
        kind is { } own ? own.Items() : base.GetIBaseGameItemManager();

    /// <summary>Takes the format in the current language.</summary>
    public void CacheTextValue() => format = Text.GetValue() is { Length: > 0 } text ? text : null;

    public bool LocalisationChangedHandler(BaseMessage message)
    {
        // The new format has to be read first, or RunMethod would write the text in the old
        // language again.
        CacheTextValue();
        RunMethod(isStart: false);
        return true;
    }

    public override void RunMethod(bool isStart = true)
    {
        // Without a counter the label keeps what it last showed.
        if (CounterReference is not { Configuration: var limits } counter)
            return;
        var label = Beside<Label>();
        // Whole and fractional amounts live in separate properties. An empty text leaves format
        // null, and the fallback then depends on the type: 2.5 is written with two decimals, 2 as
        // it is.
        if (counter.IsFloat)
            caption.Write(label, format ?? "{0:n2}", counter.FloatAmount, counter.FloatAmountBest, counter.FloatAmountSaved,
                counter.FloatAmountBestSaved, limits.FloatMinimum, limits.FloatMaximum, counter.GetAsPercent());
        else
            caption.Write(label, format ?? "{0}", counter.IntAmount, counter.IntAmountBest, counter.IntAmountSaved,
                counter.IntAmountBestSaved, limits.IntMinimum, limits.IntMaximum, counter.GetAsPercent());
    }

    protected override void OnShown()
    {
        base.OnShown();
        CacheTextValue();
        GameManager.SafeAddListener<LocalisationChangedMessage>(LocalisationChangedHandler);
    }

    protected override void OnHidden()
    {
        // A change of language while hidden is missed, which does no harm because OnShown reads
        // the format again.
        base.OnHidden();
        GameManager.SafeRemoveListener<LocalisationChangedMessage>(LocalisationChangedHandler);
    }
}

public class ShowCounter() : ShowGameItemCounter(null);
public class ShowLevelCounter() : ShowGameItemCounter(Levels);
public class ShowPlayerCounter() : ShowGameItemCounter(Players);
public class ShowWorldCounter() : ShowGameItemCounter(Worlds);
public class ShowCharacterCounter() : ShowGameItemCounter(Characters);
