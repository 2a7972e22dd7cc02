using Stage;

namespace Zuzu;

/// <summary>The Ox that walks up and down before the festival's door. A tap on it opens its web page.</summary>
public sealed class LC_CattleBoss : Component
{
    private const int QuickestWalk = 3, SlowestWalk = 7, RunsBelow = 5;

    private static LC_CattleBoss? instance;

    /// <summary>A task's reward waits; a share earns a firecracker.</summary>
    public List<Clip> audioClips = [];

    /// <summary>The two ends of its way.</summary>
    public int[] movePos = [];

    /// <summary>Places for a patch of the two walk hooks.</summary>
    public int[] TaskHallPos = [], CattleHallPos = [];

    public float normelScale = 0.5f;

    private Puppet? ani;

    /// <summary>The walk or the talk that is under way.</summary>
    private Motion? doing;

    /// <summary>The Ox of this hall, also while it is hidden.</summary>
    public static LC_CattleBoss? Get =>
        instance = instance.Live() ?? Scenes.Roots.SelectMany(static root => root.All<LC_CattleBoss>()).FirstOrDefault();

    /// <summary>Its figure. From the first use on, the Ox answers taps.</summary>
    public Puppet Ani => ani ??= Wake();

    /// <summary>Sets off, unless it is on its way or talks; stands still while the festival is closed.</summary>
    public void Patrol()
    {
        if (doing is { Running: true })
            return;
        Ani.Play("idle", loop: true);
        WalkToPoint0();
    }

    public void OnClick()
    {
        LC_GameHall.Inst?.PauseBG();
        LC_CattleTask.Instance.Hush();
        NiuMainPage.simpleShow();
        NiuMainPage.Instance.OpenWebviewWithRectobj("", null);
    }

    /// <summary>The music goes on when the web page has gone.</summary>
    public bool OnChangeRefreshUi(BaseMessage message)
    {
        if (Active && ((MessageCallBack)message).UiName == "SetOrientation_Landscape")
            LC_GameHall.Inst?.PlayBG1();
        return true;
    }

    public void PlayTaskGetRewardTip() => Say(audioClips[0]);

    public void PlayActivityGetFirecrackerTip() => Say(audioClips[1]);

    public void WalkToPoint0() => SetWalk(movePos[0])?.Then(WalkToPoint1);

    public void WalkToPoint1() => SetWalk(movePos[1])?.Then(WalkToPoint0);

    /// <summary>Walks or runs to a place; null while the festival is closed.</summary>
    public Motion? SetWalk(int pos)
    {
        doing?.Kill();
        if (!LC_CattleTaskDate.Current.IsActive)
        {
            Ani.Play("idle", loop: true);
            return null;
        }
        var seconds = ToolKit.Random(QuickestWalk, SlowestWalk + 1);
        Ani.Play(seconds < RunsBelow ? "run" : "walk", loop: true);
        Object.Scale = new(pos < 0 ? normelScale : -normelScale, normelScale);
        return doing = Object.MoveXTo(pos, seconds).OwnedBy(this);
    }

    /// <summary>A place for a patch: the Ox does not follow onto the festival's page.</summary>
    public void WalkOnCattleHall(bool isPlayTip)
    {
    }

    /// <summary>A place for a patch, like <see cref="WalkOnCattleHall"/>.</summary>
    public void WalkOnTaskHall(bool isPlayTip)
    {
    }

    protected override void OnHidden() => doing?.Kill();

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<MessageCallBack>(OnChangeRefreshUi);

    private Puppet Wake()
    {
        Object.Children[0].OnPress(OnClick);
        Nimbo_Messager.Instance.AddListener<MessageCallBack>(OnChangeRefreshUi);
        return Object.Get<Puppet>()!;
    }

    private void Say(Clip tip)
    {
        doing?.Kill();
        Speech.Say(this, tip);
        Ani.Talk();
        doing = this.Later(tip.Length, WalkToPoint0);
    }
}
