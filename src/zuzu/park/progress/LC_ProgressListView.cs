using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The steps of a room in their groups; the heading at the top stays there while its steps pass.</summary>
public sealed class LC_ProgressListView : Component
{
    private const double SecondsToUnlock = 0.1, SecondsOfShow = 2;

    [Child("progress")] private SceneObject obj_progress = null!;
    [Child("progress/List")] private LongList mLoopListView = null!;
    [Child("progress/List/Viewport/Sticky")] private LC_ProgressListHeadItem mStickeyHeadItem = null!;
    [Child("slide")] private SceneObject obj_slide = null!;
    [Child("slide/bar")] private SceneObject bar = null!;
    [Child("E1")] private SceneObject E1 = null!;
    [Child("mask")] private SceneObject mask = null!;

    /// <summary>The heading of a group that is not reached yet, then that of each group.</summary>
    public List<Art> m_sprite = [];

    private RowGroups mTreeItemCountMgr = new([]);
    private Motion? afterglow;

    /// <summary>The show of a new step has just ended, and the child has not scrolled since.</summary>
    public bool isShow2Second => afterglow is { Running: true };

    private static LC_RoomProgressData Steps => LC_PersistentData.Instance.RoomProgressMgr!;

    public bool DoRefreshListView(BaseMessage message)
    {
        Object.Visible = !Steps.IsLastRoom;
        if (Steps.IsLastRoom)
            return true;
        if (((Msg_DoRefreshProgressListView)message).type == 0)
            Rebuild();
        else
            mLoopListView.Refresh();
        SwichShow(showBar: false);
        ShowNewStep();
        UpdateStickeyHeadPos();
        return true;
    }

    /// <summary>Scrolls to the step of the next game, with a little of what lies before it.</summary>
    public void MovePanel()
    {
        if (mLoopListView.Count > 0)
            mLoopListView.GoTo(Math.Min(Steps.GetCurrentProgress(), mLoopListView.Count - 1));
    }

    /// <summary>Shows a bar of how far the child is instead of the list, or the list again.</summary>
    public void SwichShow(bool showBar)
    {
        (obj_slide.Visible, obj_progress.Visible) = (showBar, !showBar);
        if (showBar)
            InitBar();
    }

    public void InitBar()
    {
        if (Steps.GetProgressCount() is > 0 and var count)
            bar.Scale = new(1, Steps.GetCurrentProgress() / (float)count);
    }

    public SceneObject? OnGetItemByIndex(int index)
    {
        if (mTreeItemCountMgr.Find(index) is not var (group, place))
            return null;
        if (place == RowGroups.Heading)
        {
            var heading = mLoopListView.Take("ItemTemplate1");
            InitTitleItem(heading.Get<LC_ProgressListHeadItem>()!, group);
            return heading;
        }
        if (Steps.GetItemChildDataByIndex(group, place) is not { } step)
            return null;
        var hasTwoLines = step.name.Contains('|');
        var row = mLoopListView.Take(hasTwoLines ? "ItemTemplate3" : "ItemTemplate2");
        row.Get<LC_ProgressListItem>()!.SetItemData(step, group, place, hasTwoLines);
        return row;
    }

    public void InitTitleItem(LC_ProgressListHeadItem item, int group)
    {
        item.Init(this);
        item.SetItemData(group, Steps.GetItemDataByIndex(group)?.name ?? "");
    }

    /// <summary>The show of a step that was beaten and of the one that it has opened; nothing can be pressed meanwhile.</summary>
    public void OnGetItemById(int id1, int id2)
    {
        var (beaten, opened) = (Shown(id1), Shown(id2));
        beaten?.PlayE1(E1);
        opened?.PlayE2(E1);
        if (beaten == null && opened == null)
            return;
        SwichShow(showBar: false);
        mask.Visible = true;
        this.Later(SecondsOfShow, () =>
        {
            mask.Visible = false;
            afterglow = Object.ScaleTo(1, SecondsOfShow);
        });
    }

    public Art GetSprite(int id) => m_sprite[Math.Clamp(id + 1, 1, m_sprite.Count - 1)];

    public Art GetGraySprite() => m_sprite[0];

    public void OnScrollContentPosChanged(Vector2 place)
    {
        afterglow?.Kill();
        UpdateStickeyHeadPos();
    }

    /// <summary>Pins the heading of the group at the upper edge, until the next one pushes it out.</summary>
    public void UpdateStickeyHeadPos()
    {
        var sticky = mStickeyHeadItem.Object;
        var top = mLoopListView.Rows.Keys.FirstOrDefault(row => mLoopListView.PlaceOf(row) is { From: < 0, To: >= 0 }, -1);
        if (mTreeItemCountMgr.Find(top) is not var (group, _) || mTreeItemCountMgr.IsCollapsed(group))
        {
            sticky.Visible = false;
            return;
        }
        sticky.Visible = true;
        InitTitleItem(mStickeyHeadItem, group);
        var room = mLoopListView.PlaceOf(mTreeItemCountMgr.StartOf(group + 1) - 1).To - mLoopListView.Spacing;
        sticky.At = new(0, Math.Max(0, sticky.Extent.Y - room));
    }

    protected override void OnCreated()
    {
        Nimbo_Messager.Instance.AddListener<Msg_DoRefreshProgressListView>(DoRefreshListView);
        mLoopListView.Area!.Moved.Add(OnScrollContentPosChanged);
    }

    protected override void OnRemoved() =>
        Nimbo_Messager.Instance1?.RemoveListener<Msg_DoRefreshProgressListView>(DoRefreshListView);

    private void Rebuild()
    {
        mTreeItemCountMgr = new(Enumerable.Range(0, Steps.TreeViewItemCount)
            .Select(static group => Steps.GetItemDataByIndex(group)!.ChildCount));
        mLoopListView.Show(mTreeItemCountMgr.Count, OnGetItemByIndex);
        MovePanel();
    }

    private void ShowNewStep()
    {
        var beaten = Steps.unlockIndex;
        if (beaten == LC_RoomProgressData.NoStep)
            return;
        Steps.unlockIndex = LC_RoomProgressData.NoStep;
        this.Later(SecondsToUnlock, () =>
        {
            MovePanel();
            OnGetItemById(beaten, beaten + 1);
        });
    }

    private LC_ProgressListItem? Shown(int id) =>
        mLoopListView.Rows.Values.Select(static row => row.Get<LC_ProgressListItem>()).FirstOrDefault(step => step?.dataId == id);
}
