using Stage;

namespace Zuzu;

/// <summary>For the gallery: a list of numbers in tens, each of which folds away under its heading.</summary>
public sealed class FoldingGroups : Component
{
    private const int Ten = 10;

    [Child("")] private LongList list = null!;

    private readonly RowGroups groups = new(Enumerable.Repeat(Ten, Ten));

    protected override void OnFirstFrame() => list.Show(groups.Count, Fill);

    private SceneObject Fill(int index)
    {
        var (group, place) = groups.Find(index)!.Value;
        var isHeading = place == RowGroups.Heading;
        var row = list.Take(isHeading ? "Heading" : "Number");
        row.Find<Label>("Text")!.Text = isHeading ? $"{group * Ten + 1}到{(group + 1) * Ten}" : $"{group * Ten + place + 1}";
        if (isHeading)
        {
            row.Find("Arrow")!.Turn = groups.IsCollapsed(group) ? 0 : -90;
            row.Get<Button>()!.Clicked.Set(() => Toggle(group));
        }
        return row;
    }

    private void Toggle(int group)
    {
        groups.Toggle(group);
        list.Show(groups.Count, Fill, keepPlace: true);
    }
}
