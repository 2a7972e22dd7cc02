using Stage;

namespace Zuzu;

/// <summary>Numbers and signs at even steps around its place; "_" leaves room for a slot.</summary>
public sealed class SignRow : Component
{
    /// <summary>With a space between them: "9 + _ = 16".</summary>
    public string words = "";

    public float step = 220;

    protected override void OnCreated()
    {
        var all = words.Split(' ');
        foreach (var (place, word) in all.Index().Where(static each => each.Item != "_"))
        {
            var sign = Library.Template("widgets/sign").Copy(Object);
            sign.At = new((place - (all.Length - 1) / 2f) * step, 0);
            sign.Get<Label>()!.Text = word;
        }
    }
}
