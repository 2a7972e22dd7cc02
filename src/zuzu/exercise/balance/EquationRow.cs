using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The row under a balance: four boxes for numbers, with a sign between each two.</summary>
public sealed class EquationRow : Component
{
    /// <summary>So many numbers it has room for; one arm may fill all but one.</summary>
    public const int Numbers = 4;

    /// <summary>Seen while anything is written.</summary>
    public SceneObject? paper;

    /// <summary>The text of a box, counted from the left: numbers are even, signs odd.</summary>
    public Label this[int box] => (box % 2 == 0 ? Object.Children[box].Children[0] : Object.Children[box]).Children[0].Get<Label>()!;

    public static bool HasRoomFor(int left, int right) => left < Numbers && right < Numbers && left + right <= Numbers;

    /// <summary>The sign for how a beam stands; "+" when it says nothing.</summary>
    public static string Relation(int state) => state switch
    {
        BalanceManager.LeftHeavier => ">",
        BalanceManager.Level => "=",
        BalanceManager.RightHeavier => "<",
        _ => "+",
    };

    /// <summary>Writes a character into each box; those that get none are hidden.</summary>
    public void Write(string characters)
    {
        for (var box = 0; box < Object.Children.Count; box++)
            Show(box, box < characters.Length ? characters[box].ToString() : null);
        paper?.Visible = characters != "";
    }

    /// <summary>Writes what hangs on both arms as two sums, and how they compare.</summary>
    public void Write(List<int> left, List<int> right, int state)
    {
        var firstRight = Math.Max(left.Count, right.Count > 2 ? 1 : 2);
        var anyBefore = false;
        for (var place = 0; place < Numbers; place++)
        {
            var value = place < firstRight ? left.ElementAtOrDefault(place) : right.ElementAtOrDefault(place - firstRight);
            Show(2 * place, value == 0 ? null : value.ToString(CultureInfo.InvariantCulture));
            if (place > 0)
                Show(2 * place - 1, value == 0 || !anyBefore ? null : place == firstRight ? Relation(state) : "+");
            anyBefore |= value != 0;
        }
        paper?.Visible = anyBefore;
    }

    private void Show(int box, string? text)
    {
        Object.Children[box].Visible = text != null;
        this[box].Text = text ?? "";
    }
}
