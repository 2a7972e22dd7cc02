using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>A row for each racer, with its rank and name, that glides to the place of that rank.</summary>
public sealed class RankList : Component
{
    private const double GlideSeconds = 0.5;

    [Child("")] private SceneObject[] rows = null!;

    private Vector2[] places = [];
    private int[] ranks = [];

    public void SetName(int row, string name) => rows[row].Children[1].Get<Label>()!.Text = Label.Literal(name);

    /// <summary>Moves a row to a rank, counted from 1.</summary>
    public void SetRank(int row, int rank)
    {
        if (ranks[row] == rank)
            return;
        ranks[row] = rank;
        rows[row].Children[0].Get<Label>()!.Text = $"{rank}-";
        Engine.Motions.KillAll(rows[row]);
        rows[row].MoveTo(places[rank - 1], GlideSeconds).OwnedBy(this);
    }

    protected override void OnCreated()
    {
        places = Array.ConvertAll(rows, static row => row.At);
        ranks = new int[rows.Length];
    }
}
