using Stage;

namespace Zuzu;

/// <summary>A row of any ranking: a face, words, and a medal or the number of the place. Its look is "park/RankRow".</summary>
public abstract class RankRow : Component
{
    [Child("name")] protected Label nameText = null!;
    [Child("headIcon")] protected LC_HeadIcon m_headIcon = null!;

    /// <summary>Below 0 until the row is first filled.</summary>
    public int mItemDataIndex { get; protected set; } = -1;

    /// <summary>Shows one of the medals in "index_icon", or else the number in "textIndex"; also in a child's own line.</summary>
    /// <param name="place">Counted from 1; 0 for none.</param>
    public static void ShowPlace(SceneObject row, int place)
    {
        var (indexIcons, indexText) = (row.Find("index_icon")!, row.Find<Label>("textIndex")!);
        indexIcons.Visible = place <= indexIcons.Children.Count;
        indexIcons.ShowOnly(place - 1);
        indexText.Object.Visible = !indexIcons.Visible;
        indexText.Text = $"{place}";
    }
}
