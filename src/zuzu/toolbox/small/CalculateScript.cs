using Stage;

namespace Zuzu;

/// <summary>Two numbers and a sign to choose; the part is won when their result is typed.</summary>
public sealed class CalculateScript : Component
{
    public Field inputName = null!;
    public Label left = null!;
    public Label right = null!;

    /// <summary>"+" adds, all else subtracts.</summary>
    public Dropdown dp = null!;

    /// <summary>Judges what stands in the field.</summary>
    public void Calculate()
    {
        var (first, second) = (Typed.Number(left.Text), Typed.Number(right.Text));
        var result = dp.Text == "+" ? first + second : first - second;
        if (result != null && result == inputName.Number())
            LevelManager.Instance?.GameOver(isWon: true, 0);
        U.Log("文本框当中的文本：" + result);
    }

    protected override void OnCreated() => inputName.Ended.Add(_ => Calculate());
}
