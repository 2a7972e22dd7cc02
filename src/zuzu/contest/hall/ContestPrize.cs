using Stage;

namespace Zuzu;

/// <summary>What a place in the contest has won.</summary>
public readonly record struct ContestPrize(int Energy, int Coin)
{
    public static ContestPrize Of(JsonData record) => new(record.Int("energy_award"), record.Int("zqx_award"));

    /// <summary>Fills a "contest/Award"; a part that is 0 is hidden.</summary>
    public void Show(SceneObject award, string sign = "")
    {
        foreach (var (part, amount) in new[] { ("energy", Energy), ("zqx", Coin) })
        {
            award.Find(part)!.Visible = amount != 0;
            award.Find<Label>($"{part}/amount")!.Text = $"{sign}{amount}";
        }
    }
}
