namespace Stage;

/// <summary>Shows a long list of rows that say their number.</summary>
public sealed class NumberedRows : Component
{
    [Stored]
    public int Count { get; set; } = 200;

    protected internal override void OnFirstFrame()
    {
        var list = Get<LongList>()!;
        list.Show(Count, index =>
        {
            var row = list.Take();
            row.Find<Label>("Number")!.Text = $"{index + 1}";
            return row;
        });
    }
}
