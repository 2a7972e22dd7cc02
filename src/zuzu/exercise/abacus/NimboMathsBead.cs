using Stage;

namespace Zuzu;

/// <summary>Asks for a number on its rod.</summary>
public sealed class NimboMathsBead : Component
{
    [Child("")] private MathsBeadManager mathsBeadManager = null!;

    /// <summary>Sets the number; the beads do not move yet.</summary>
    public void GetQuestion(int taskNumber)
    {
        mathsBeadManager.targetCalculateNumber = taskNumber;
        mathsBeadManager.RestMathsBead();
        mathsBeadManager.IsCanMove = false;
    }

    /// <summary>Lets the child set it.</summary>
    public void BeginMove(Action? solved)
    {
        mathsBeadManager.IsCanMove = true;
        if (solved == null)
            return;
        U.Log("算珠移动完成...");
        mathsBeadManager.CallBack_SuccessOfTask = solved;
    }
}
