using Stage;

namespace Zuzu;

/// <content>The first two groups as the arms of a balance: a weight pulls with its mass times the number of its peg.</content>
public sealed partial class AtWillDragManager
{
    /// <summary>What the readings give when there is nothing to weigh, or a weight is not hung up.</summary>
    public const int NoReading = -2;

    public bool isBalance;

    /// <summary>Weights turn with the beam, also those that wait.</summary>
    public bool isWithRotate = true;

    /// <summary>An empty beam counts as level.</summary>
    public bool isToolKitBalance;

    /// <summary>Stands in the mascot's room, where no exercise is around it.</summary>
    public bool isVavarAvurBalance;

    /// <summary>Lets <see cref="AtWillDragTemplate.RestPosWithNoBalance"/> work.</summary>
    public bool isNoBalanceRestPos;

    /// <summary>A peg got a weight, or lost one (null).</summary>
    public readonly Signal<AtWillDragTemplate?> BalanceChanged = new();

    /// <summary>What the right arm pulled when it was read last.</summary>
    public int RightBalanceValue { get; set; }

    /// <summary>Fills two lists with the pull of each weight on the left and on the right.</summary>
    public void GetListValue(List<int> left, List<int> right)
    {
        left.Clear();
        left.AddRange(PullsOn(0));
        right.Clear();
        right.AddRange(PullsOn(1));
    }

    /// <summary>-1: the left is heavier; 0: level; 1: the right is heavier.</summary>
    public int GetBalanceLeftOrRight()
    {
        var left = PullsOn(0).Sum();
        RightBalanceValue = PullsOn(1).Sum();
        U.Log($"天平 左右数值：{left}  {RightBalanceValue}");
        return left == 0 && RightBalanceValue == 0 && !isToolKitBalance ? NoReading : Math.Sign(RightBalanceValue - left);
    }

    /// <summary>Whether all weights hang and the beam is level; a weight that does not hang shakes.</summary>
    public bool CheckBalance(out int animDirection, List<int> left, List<int> right)
    {
        if (List_atWillDragTemplate.FindIndex(static weight => !weight.IsInGrid) is >= 0 and var waiting)
        {
            animDirection = NoReading;
            AnimBalanceWrong(waiting);
            return false;
        }
        GetListValue(left, right);
        RightBalanceValue = right.Sum();
        U.Log($"天平 左右：{left.Sum()}  {RightBalanceValue}");
        animDirection = left.Count + right.Count == 0 ? 1 : Math.Sign(RightBalanceValue - left.Sum());
        if (animDirection != 0)
            U.Log("天平记错...");
        return animDirection == 0;
    }

    /// <summary>Shakes a weight while the child looks on.</summary>
    public void AnimBalanceWrong(int wrongIndex)
    {
        Cover(true);
        GameSounds.Wrong();
        List_atWillDragTemplate[wrongIndex].Object.Shake(10, 1).Then(() => Cover(false));
    }

    private void Cover(bool covered)
    {
        if (!isVavarAvurBalance)
            UIMenuControl.Inst?.UiMaskImageState(covered, false, false);
    }

    private IEnumerable<int> PullsOn(int arm) =>
        listListOfTarget[arm].Select(static peg => peg.BalanceNumber).Where(static pull => pull != 0);
}
