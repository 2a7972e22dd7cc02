using Stage;
using static Zuzu.ItemKind;

namespace Zuzu;

/// <summary>Shows a number of the selected part or player, and from then on the one that each message of a class brings.</summary>
/// <remarks>With an animator it triggers "Increased" or "Decreased", whose timeline calls <see cref="ShowValue"/>.</remarks>
public abstract class ValueLabel<TMessage>(ItemKind kind, Func<GameItem, int> ofItem, Func<TMessage, int> ofMessage)
    : RunOnMessage<TMessage> where TMessage : BaseMessage
{
    private readonly Caption caption = new();
    private readonly Queue<int> waiting = new();
    private GameItem? item;
    private int shown;
    private int? coming;

    /// <summary>Where it writes; none for the label beside it.</summary>
    public Label? Text;

    /// <summary>The key of a text with {0} for the number; empty for the digits alone.</summary>
    public string LocalisationKey = "";

    public Animator? Animator;
    public UpdateModeType UpdateMode = UpdateModeType.Aggregated;

    /// <summary>What becomes of numbers that arrive while the animator moves.</summary>
    public enum UpdateModeType
    {
        /// <summary>Each begins the motion anew.</summary>
        Immediate = 0,

        /// <summary>The last one waits.</summary>
        Aggregated = 1,

        /// <summary>All wait, in their order.</summary>
        Queued = 2,
    }

    public int GetValueFromMessage(TMessage? message) => message != null ? ofMessage(message) : item != null ? ofItem(item) : 0;

    public override bool RunMethod(TMessage message)
    {
        if (UpdateMode != UpdateModeType.Queued)
            waiting.Clear();
        waiting.Enqueue(GetValueFromMessage(message));
        if (coming == null || UpdateMode == UpdateModeType.Immediate)
            GoOn();
        return true;
    }

    /// <summary>Shows the number that the animator moves for.</summary>
    public void ShowValue() => Show(coming ?? shown);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        item = kind.Items()?.BaseSelected;
        Show(GetValueFromMessage(null));
        Animator?.Ended.Add(_ => GoOn());
        GameManager.SafeAddListener<LocalisationChangedMessage>(OnLocalisationChanged);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (coming is { } number)
            Show(waiting.LastOrDefault(number));
        waiting.Clear();
        coming = null;
    }

    protected override void OnRemoved()
    {
        base.OnRemoved();
        GameManager.SafeRemoveListener<LocalisationChangedMessage>(OnLocalisationChanged);
    }

    /// <summary>Ends with the number that was coming, and begins with the next one that differs.</summary>
    private void GoOn()
    {
        if (coming != null)
            ShowValue();
        coming = null;
        while (coming == null && waiting.TryDequeue(out var number))
        {
            if (number == shown)
                continue;
            if (Animator is { Active: true })
            {
                coming = number;
                Animator.Trigger(number > shown ? "Increased" : "Decreased");
            }
            else
                Show(number);
        }
    }

    private void Show(int number)
    {
        shown = number;
        caption.Write(Text ?? Get<Label>(),
            LocalisationKey == "" ? "{0}" : Localisation.GetText(LocalisationKey) ?? LocalisationKey, number);
    }

    private bool OnLocalisationChanged(BaseMessage message)
    {
        Show(shown);
        return true;
    }
}

public class ShowLevelCoins() : ValueLabel<LevelCoinsChangedMessage>(Levels, part => part.Coins, news => news.NewCoins);
public class ShowLevelScore() : ValueLabel<LevelScoreChangedMessage>(Levels, part => part.Score, news => news.NewScore);
public class ShowLevelHighScore() : ValueLabel<LevelHighScoreChangedMessage>(Levels, p => p.HighScore, news => news.NewHighScore);
public class ShowCoins() : ValueLabel<PlayerCoinsChangedMessage>(Players, player => player.Coins, news => news.NewCoins);
public class ShowScore() : ValueLabel<PlayerScoreChangedMessage>(Players, player => player.Score, news => news.NewScore);
public class ShowHighScore() : ValueLabel<PlayerHighScoreChangedMessage>(Players, p => p.HighScore, news => news.NewHighScore);
public class ShowLives() : ValueLabel<LivesChangedMessage>(Players, player => ((Player)player).Lives, news => news.NewLives);
