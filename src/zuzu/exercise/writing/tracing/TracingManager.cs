using Stage;

namespace Zuzu;

/// <summary>Digits are traced with a finger, one after another, and each is spoken when it is written.</summary>
public sealed partial class TracingManager : Component
{
    /// <summary>Go on with a story after each digit; it shows the manager again for the next one.</summary>
    public Timeline? timeline;
    public Timeline? ftimeline;

    /// <summary>How far they jump ahead then, for each time that the manager is shown.</summary>
    public float[] jumpTimes = [];

    /// <summary>How often each digit is traced again.</summary>
    public int RepetitionCount;

    /// <summary>The whole list is repeated instead of each digit.</summary>
    public bool isAllItemRepetition;

    /// <summary>After each digit it waits for the exercise.</summary>
    public bool isDelayLoadNextNum;

    [Child("")] private SoundSource _audioSource = null!;
    [Child("NumberGroup")] private SceneObject _trans_numberGroup = null!;

    /// <summary>A digit is written, and it waits for <see cref="RepeatShape"/> or <see cref="LoadNextNumber"/>.</summary>
    public readonly Signal CallBack_CompleteOneNum = new();

    /// <summary>The last one is written; brings <see cref="IndexOfParent"/>.</summary>
    public readonly Signal<int> CallBack_CompleteAllNum = new();

    private List<TracingShape> _list_TracingNum = [];
    private int RepetitionCountNow;
    private int nowOpenCount = -1;
    private float jumpTime;

    public int IndexOfParent => Object.SiblingIndex;

    /// <summary>The digit that is traced now; none after the last.</summary>
    public TracingShape? Shape { get; private set; }

    private TracingShape? NextShape => _list_TracingNum.ElementAtOrDefault(Shape!.indexOfList + 1);

    /// <summary>The hand shows the way at once.</summary>
    public void PlayerGuide()
    {
        if (Shape is not { IsCompleted: false })
            return;
        Shape.CancelHints();
        Shape.AddHints(0);
    }

    /// <summary>Goes on where each digit is repeated: A A B B.</summary>
    public void RepeatShape()
    {
        if (++RepetitionCountNow <= RepetitionCount)
        {
            Shape!.RestInfo();
            Begin(Shape);
            return;
        }
        RepetitionCountNow = 0;
        Begin(NextShape);
    }

    /// <summary>Goes on where the list is repeated: A B A B.</summary>
    public void LoadNextNumber()
    {
        if (NextShape != null || RepetitionCountNow >= RepetitionCount)
        {
            Begin(NextShape);
            return;
        }
        U.Log("正在重复，当前重复次数：" + ++RepetitionCountNow);
        _list_TracingNum.ForEach(static shape => shape.RestInfo());
        Begin(_list_TracingNum[0]);
    }

    public void CompleteOneNumber()
    {
        if (isDelayLoadNextNum)
            CallBack_CompleteOneNum.Raise();
        else if (timeline != null)
            Engine.Start(DelayHide(), this);
        else
            GoOn();
    }

    public void CompleteAllNumber()
    {
        U.Log("书写完成");
        CallBack_CompleteAllNum.Raise(IndexOfParent);
    }

    protected override void OnShown() => jumpTime = jumpTimes.ElementAtOrDefault(++nowOpenCount);

    protected override void OnFirstFrame()
    {
        _list_TracingNum = _trans_numberGroup.All<TracingShape>();
        Shape = _list_TracingNum[0];
    }

    private void Begin(TracingShape? shape)
    {
        Shape = shape;
        if (shape == null)
            CompleteAllNumber();
        else
            shape.Object.Visible = true;
    }

    private void GoOn()
    {
        if (isAllItemRepetition)
            LoadNextNumber();
        else
            RepeatShape();
    }

    private IEnumerator<Wait> LoadNextShape(TracingShape written)
    {
        written.IsCompleted = true;
        _audioSource.Clip = written.audioClipNumber;
        _audioSource.Play();
        DisableHand();
        yield return Wait.Seconds(0.3);
        U.Log("全部完成当前shape");
        written.Object.Visible = false;
        CompleteOneNumber();
    }

    private IEnumerator<Wait> DelayHide()
    {
        yield return Wait.Seconds(0.5);
        GoOn();
        Object.Visible = false;
        foreach (var story in new[] { timeline, ftimeline }.OfType<Timeline>())
        {
            story.Time += jumpTime;
            story.Play();
        }
    }
}
