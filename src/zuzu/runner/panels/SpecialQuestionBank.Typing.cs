using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>Digits go into the first box that is not full; a box is judged as soon as it is.</content>
public sealed partial class SpecialQuestionBank
{
    private const int WrongSound = 1, RightSound = 2;
    private const float ShakeStrength = 0.15f * Stage.World.PixelsPerUnit;
    private const double BoxShake = 0.5, PanelShake = 1;

    private bool isShaking;

    /// <summary>The box that is lit.</summary>
    public Label? Now_input { get; private set; }

    private IPanelHud? Hud => field ??= Scenes.First<IPanelHud>();

    private bool IsSolved => input_table.Select(cell => cell.Text).SequenceEqual(Answer_table);

    /// <summary>A digit in a race. When the last box is right the panel closes, or, in a quiz, the caller is told.</summary>
    public void OnInputClick(string str, bool _isOXActive = false, Action? _fun = null) => Type(str, cell =>
    {
        U.Log("单题出错");
        Refuse([cell], BoxShake, SKColors.Red);
    }, () =>
    {
        U.Log("填写完成。。。");
        (_isOXActive ? _fun : Input_Submit)?.Invoke();
    });

    /// <summary>
    /// A digit in a quiz, whose clock waits while a wrong box shakes. The caller is told when the last box is right.
    /// </summary>
    public void OnInputClick_OX(string str, Action? _fun) => Type(str, cell =>
    {
        var clock = Scenes.First<IPanelClock>();
        clock?.PauseTime(true);
        Refuse([cell], BoxShake, cell.Ink, () => clock?.PauseTime(false));
    }, _fun);

    /// <summary>Empties the box that is lit, and goes back to the last one that has something in it.</summary>
    public void OnInput_delete_Click()
    {
        Now_input?.Text = "";
        if (input_table.FindLast(cell => cell.Text != "") is { } filled)
            input_select(filled);
    }

    public void OnInput_delete_All_Click()
    {
        input_table.ForEach(cell => cell.Text = "");
        input_select(input_table.FirstOrDefault());
    }

    /// <summary>Closes the panel if all its boxes are right, and empties them all if not.</summary>
    public void Input_Submit()
    {
        if (!Input_Submit_niuniu())
        {
            U.Log("quancuo");
            Refuse([.. input_table], PanelShake, SKColors.Red);
            return;
        }
        Hud?.PlayEffectClip(RightSound);
        Finish_fun();
    }

    /// <summary>Whether all boxes are right; changes nothing.</summary>
    public bool Input_Submit_niuniu()
    {
        if (IsSolved)
            U.Log("quandui");
        return IsSolved;
    }

    private void Type(string digit, Action<Label> wrong, Action? solved)
    {
        var place = input_table.Zip(Answer_table).TakeWhile(box => box.First.Text.Length >= box.Second.Length).Count();
        if (place == input_table.Count || isShaking || main_Question_trans == null)
            return;
        var (cell, answer) = (input_table[place], Answer_table[place]);
        cell.Text += digit;
        if (cell.Text.Length < answer.Length)
            return;
        if (cell.Text != answer)
            wrong(cell);
        else if (place + 1 < input_table.Count)
            input_select(input_table[place + 1]);
        else
            solved?.Invoke();
    }

    /// <summary>Shakes boxes, with the keys covered, and then empties them.</summary>
    private void Refuse(List<Label> cells, double seconds, SKColor ink, Action? then = null)
    {
        var usual = cells[0].Ink;
        Cover(true);
        Hud?.PlayEffectClip(WrongSound);
        cells.ForEach(cell => cell.Ink = ink);
        cells.ConvertAll(cell => cell.Object.Shake(ShakeStrength / BoxScale, seconds).OwnedBy(this))[^1].Then(() =>
        {
            cells.ForEach(cell => (cell.Text, cell.Ink) = ("", usual));
            input_select(cells[0]);
            then?.Invoke();
            Cover(false);
        });
    }

    private void Cover(bool isCovered)
    {
        isShaking = isCovered;
        Hud?.SetMaskImageState(isCovered);
    }

    private void input_select(Label? cell)
    {
        foreach (var each in input_table)
            each.Object.Parent!.Children[0].Visible = each == cell;
        Now_input = cell;
    }
}
