using Stage;

namespace Zuzu;

/// <summary>The heading of a group of steps: grey until the child has come so far.</summary>
public sealed class LC_ProgressListHeadItem : Component
{
    [Child("textName")] private Label m_text = null!;
    [Child("bg")] private Picture m_bg = null!;

    private LC_ProgressListView listView = null!;

    public int TreeItemIndex { get; private set; } = -1;

    public void Init(LC_ProgressListView listView) => this.listView = listView;

    public void SetItemData(int treeItemIndex, string name)
    {
        TreeItemIndex = treeItemIndex;
        m_text.Text = name;
        var isReached = LC_PersistentData.Instance.RoomProgressMgr!.IsModeUnlock(treeItemIndex);
        m_bg.Art = isReached ? listView.GetSprite(treeItemIndex) : listView.GetGraySprite();
    }
}
