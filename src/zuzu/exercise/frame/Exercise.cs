using Stage;

namespace Zuzu;

/// <summary>
/// What exercises share beyond their records: lines to speak, stretches in which the child looks on, and the ways in which
/// an answer is wrong, a task solved, and the part finished.
/// </summary>
public abstract class Exercise<T> : BasePart<T> where T : Exercise<T>, new()
{
    /// <summary>The list of lines that is spoken here, below "lines/"; that of the class where this one lacks a line.</summary>
    public string lines = typeof(T).Name;

    /// <summary>What is spoken at certain moments, by its place in the list of lines.</summary>
    public List<Clip> audioClips = [];

    /// <summary>Sounds of this exercise alone.</summary>
    public List<Clip> audioEffect = [];

    private readonly List<(Action Begin, Action End)> hearing = [];
    private bool hasEnded;

    protected static UIMenuControl Hud => UIMenuControl.Instance;

    /// <summary>For a scene to bind to the notice of something that ends no part by itself. Only the first call counts.</summary>
    public void EndPart()
    {
        if (!hasEnded)
            Finished();
    }

    /// <summary>Hears a notice whenever the exercise is shown, from now on.</summary>
    protected void Listen(Signal notice, Action handler) => Listen(() => notice.Add(handler), () => notice.Remove(handler));

    /// <inheritdoc cref="Listen(Signal, Action)"/>
    protected void Listen<TValue>(Signal<TValue> notice, Action<TValue> handler) =>
        Listen(() => notice.Add(handler), () => notice.Remove(handler));

    /// <summary>Tells a story while the child looks on; however it ends, the child can act again then and its time counts.</summary>
    protected Routine Watch(IEnumerator<Wait> story) => Engine.Start(Watched.Story(story), this);

    /// <inheritdoc cref="Watch(IEnumerator{Wait})"/>
    /// <param name="story">What the child sees.</param>
    /// <param name="then">Follows its end, before the child can press anything.</param>
    protected Routine Watch(IEnumerator<Wait> story, Action then) => Engine.Start(Watched.Story(story, then), this);

    /// <summary>As <see cref="Watch(IEnumerator{Wait})"/>, but the child's time runs on meanwhile.</summary>
    protected Routine WatchTimed(IEnumerator<Wait> story)
    {
        var wasPlaying = LevelManager.Instance?.IsPlaying ?? false;
        var watching = Watch(story);
        LevelManager.Instance?.IsPlaying = wasPlaying;
        return watching;
    }

    /// <summary>Nothing can be pressed until a motion has ended.</summary>
    /// <param name="motion">What the child sees meanwhile.</param>
    /// <param name="isFirstGuide">It is the first help, under which the page is darker.</param>
    protected static Motion Cover(Motion motion, bool isFirstGuide = false)
    {
        Hud.Cover(isFirstGuide);
        return motion.Then(static () => UIMenuControl.Inst?.Uncover());
    }

    /// <summary>Speaks a line, which becomes the tip that the voice button repeats. Waits until it has been said.</summary>
    protected Wait Say(int line) => Hud.Speak(audioClips[line]);

    /// <summary>Speaks a tip of the exercise, which the voice button repeats from now on. Waits until it has been said.</summary>
    /// <param name="index">Which one.</param>
    /// <param name="withHelp">The finger shows at once where to act.</param>
    protected Wait Tip(int index, bool withHelp = false)
    {
        var setUp = Get<UIBtnControl>()!;
        setUp.audioTipsIndexOfGameTips = index;
        Hud.Cover();
        var beginning = Hud.PlayAudioTipsVoice(index, setUp.GameTipsTalk, withHelp);
        return Wait.Until(() => !beginning.Running && !Hud.PlayAudioTips.IsPlaying);
    }

    /// <summary>Writes down a wrong answer, and the mascot thinks along.</summary>
    protected static void Wrong(string testName, string value = "")
    {
        LevelManager.Instance?.GetWrong(testName, value);
        Hud.ThinkAlong();
    }

    /// <summary>A task is solved and another one follows.</summary>
    protected void Solved() => OnSendRight(false, true);

    /// <summary>The last task is solved: the part is over, and nothing is heard any more.</summary>
    protected void Finished()
    {
        TakeLeave();
        Ending.Won();
    }

    /// <inheritdoc cref="Finished()"/>
    /// <param name="ending">What the child sees of it before the settlement.</param>
    protected void Finished(IEnumerator<Wait> ending)
    {
        TakeLeave();
        Engine.Start(End(), this);

        IEnumerator<Wait> End()
        {
            yield return Wait.For(Watch(ending));
            Ending.Won();
        }
    }

    /// <summary>A mark shows twice for a moment.</summary>
    protected Wait Blink(SceneObject mark)
    {
        return Wait.For(Engine.Start(Flash(), this));

        IEnumerator<Wait> Flash()
        {
            for (var times = 0; times < 2; times++)
            {
                mark.Visible = true; yield return Wait.Seconds(0.1);
                mark.Visible = false; yield return Wait.Seconds(0.1);
            }
        }
    }

    protected override void OnCreated()
    {
        if (audioClips.Count == 0)
            audioClips = LineList.All(lines, typeof(T).Name, nameof(audioClips));
        if (Get<UIBtnControl>() is { } setUp)
            LineList.Fill(setUp, lines, typeof(T).Name);
        base.OnCreated();
    }

    protected override void OnShown()
    {
        base.OnShown();
        hearing.ForEach(static notice => notice.Begin());
    }

    protected override void OnHidden()
    {
        hearing.ForEach(static notice => notice.End());
        base.OnHidden();
    }

    private void TakeLeave()
    {
        hearing.ForEach(static notice => notice.End());
        hearing.Clear();
        hasEnded = true;
        OnSendRight(true, true);
    }

    private void Listen(Action begin, Action end)
    {
        hearing.Add((begin, end));
        begin();
    }
}
