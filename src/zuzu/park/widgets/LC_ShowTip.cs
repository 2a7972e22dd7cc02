/*
 * Shows one tip at a time in a shared box. Show picks an opener by type, and the openers meet in
 * Open, which clears the former tip, shows one part and grows the box; Hide shrinks it again.
 * trans_active and motion carry the present tip from call to call. Init binds the closers and a
 * message listener, which OnRemoved takes off.
 */
using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The park's box for a short word to the child. It needs no hall.</summary>
public sealed class LC_ShowTip : SingleFrameworkWithTemplate<LC_ShowTip>
{
    private const double SecondsToOpen = 0.3, SecondsToClose = 0.15;
    /// <summary>
    /// Places in m_clips. Both clips must be there, as they are fetched without a check, unlike the
    /// voices of the ranks.
    /// </summary>
    private const int NoEnergy = 0, StepLocked = 1;

    /// <summary>The big levels that the first of the voices belong to.</summary>
    private const int FirstUnlocked = 1, FirstEntered = 2;

    [Child("Box")] private SceneObject trans_parent = null!;
    [Child("Box/unlock")] private SceneObject trans_unlock = null!;
    [Child("Box/enter")] private SceneObject trans_enter = null!;
    [Child("Box/levelItem")] private LC_LevelItem levelItem = null!;
    [Child("Box/txt_tip")] private Label txt_tip = null!;
    [Child("Box/btn_OK")] private Button btn_OK = null!;
    [Child("btn_close")] private SceneObject btn_close = null!;

    public List<Clip> m_clips = [], m_enterClips = [], m_unlockClips = [];

    private SceneObject? trans_active;
    private Motion? motion;

    public override void Init()
    {
        btn_close.SiblingIndex = 0;
        btn_close.OnPress(Hide);
        btn_OK.Clicked.Add(Hide);
        Nimbo_Messager.Instance.AddListener<MessageCallBack>(OnChangeRefreshUI);
    }

    /// <param name="level">The rank that an unlock or enter tip is about.</param>
    public void Show(LC_ShowTipType type, int level = 0)
    {
        switch (type)
        {
            case LC_ShowTipType.Unlock: OpenUnlock(level); break;
            case LC_ShowTipType.Enter: OpenEnter(level); break;
            case LC_ShowTipType.Energy: OpenEnergy(); break;
            case LC_ShowTipType.ProgressLock: OpenProgressLock(); break;
        }
    }

    /// <summary>Says which rank opens a character.</summary>
    public void OpenUnlock(int level) => OpenRank(trans_unlock, level, m_unlockClips, FirstUnlocked);

    /// <summary>Says which room goes with a rank.</summary>
    public void OpenEnter(int level)
    {
        // The room hangs on the big level, so the rank is first turned into its row.
        var ranks = LC_LevelManager.Instance;
        trans_enter.Find<Label>("t_name")!.Text = ranks.GetBigLevelRoomName(ranks.RowOf(level).big_level);
        OpenRank(trans_enter, level, m_enterClips, FirstEntered);
    }

    public void OpenEnergy()
    {
        this.Say(m_clips[NoEnergy]);
        OpenTip("Pindle能量不足哦~");
    }

    public void OpenProgressLock()
    {
        this.Say(m_clips[StepLocked]);
        OpenTip("关卡还没有解锁哦\n请完成前面的关卡吧");
    }

    public void OpenTip(string tip)
    {
        txt_tip.Text = tip;
        Open(txt_tip.Object);
    }

    public void Hide()
    {
        // The words vanish at once and the empty box shrinks; the object itself is hidden only
        // when that ends.
        Clear();
        motion = trans_parent.ScaleTo(0, SecondsToClose).OwnedBy(this).Then(hide);
    }

    public bool OnChangeRefreshUI(BaseMessage message)
    {
        // Messages for other pages pass without effect, and the answer is true either way.
        if (((MessageCallBack)message).UiName == "RefreshUi_Mainpage")
        {
            Hide();
            LC_GameHall.Inst?.UpdateUI();
        }
        return true;
    }

    protected override void OnRemoved() => Nimbo_Messager.Instance1?.RemoveListener<MessageCallBack>(OnChangeRefreshUI);

    private void OpenRank(SceneObject part, int level, List<Clip> voices, int firstBigLevel)
    {
        // A negative rank closes the box instead of opening it.
        if (level < 0)
        {
            Hide();
            return;
        }
        // Must come before the badge is set up, because the Clear within it hides the badge.
        Open(part);
        var badge = levelItem.Object;
        // Both rank parts share this one badge, so it moves into the slot of the part shown, and
        // its place and scale are set afresh.
        badge.PutUnder(part.Find("levelItem"));
        (badge.Visible, badge.LocalAt, badge.Scale) = (true, Vector2.Zero, Vector2.One);
        levelItem.InitItem(level);
        // The list starts at firstBigLevel: for big level 3 an unlock tip takes clip 2, an enter
        // tip clip 1. Big level 1 gives an enter tip index -1, hence no voice.
        if (voices.ElementAtOrDefault(levelItem.BigLevel - firstBigLevel) is { } words)
            this.Say(words);
    }

    private void Open(SceneObject part)
    {
        // Needs the old trans_active, so it runs before the new part is noted.
        Clear();
        show();
        trans_active = part;
        part.Visible = true;
        // The closer appears only when the box is fully open.
        motion = trans_parent.GrowTo(1, SecondsToOpen).OwnedBy(this).Then(() => btn_close.Visible = true);
    }

    private void Clear()
    {
        // Stops a shrinking still under way, whose end would hide the tip now opening.
        motion?.Kill();
        btn_close.Visible = false;
        trans_active?.Visible = false;
        levelItem.Object.Visible = false;
    }
}

public enum LC_ShowTipType { Unlock = 0, Enter = 1, Energy = 2, ProgressLock = 3 }
