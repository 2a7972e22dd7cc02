using Stage;

namespace Zuzu;

/// <summary>A slot of an <see cref="AtWillDragManager"/>, or a peg of a balance. Its first child holds the piece.</summary>
public sealed class AtWillDragTarget : Component
{
    /// <summary>What a piece can be dropped on.</summary>
    public const string Tag = "AtWillDragTarget";

    private const int PegsOfAnArm = 9;

    /// <summary>The style of the pieces that belong here.</summary>
    public int childStyle;

    public bool IsUsed { get; set; }
    public bool IsRight { get; set; }

    /// <summary>Which group it stands in; on a balance 0 is the left arm.</summary>
    public int ParentIndex => Object.Parent!.SiblingIndex;

    /// <summary>How hard its weight pulls: mass times lever.</summary>
    public int BalanceNumber { get; private set; }

    /// <summary>Pegs are counted outwards from the middle.</summary>
    private int Lever => ParentIndex switch
    {
        0 => PegsOfAnArm - Object.SiblingIndex,
        1 => Object.SiblingIndex + 1,
        _ => 0,
    };

    public void CheckResult(int nowStyle) => IsRight = nowStyle == childStyle;

    /// <summary>A weight was hung here, or taken off.</summary>
    public void ChangeBalance(int mass, bool isAdd, AtWillDragTemplate? item)
    {
        BalanceNumber = isAdd ? mass * Lever : 0;
        item?.NowBalanceNum = BalanceNumber;
        Object.Above<AtWillDragManager>()?.BalanceChanged.Raise(item);
        U.Log($"质量:{mass}力臂：{Lever}最终值：{BalanceNumber}");
    }
}
