using Stage;

namespace Zuzu;

/// <summary>A sum or a difference with a field for its result.</summary>
public sealed class CalculateItemScript : Component
{
    public Field inputName = null!;
    public Label left = null!;
    public Label right = null!;

    /// <summary>"+" adds, all else subtracts.</summary>
    public Label mark = null!;

    /// <summary>What was typed last is the result.</summary>
    public bool isCorrect;

    /// <summary>Judges what stands in the field.</summary>
    public void Calculate()
    {
        var (first, second) = (Typed.Number(left.Text), Typed.Number(right.Text));
        var result = mark.Text.Trim() == "+" ? first + second : first - second;
        isCorrect = result != null && result == inputName.Number();
        U.Log("文本框当中的文本：" + inputName.Text);
    }

    protected override void OnCreated() => inputName.Changed.Add(_ => Calculate());
}
