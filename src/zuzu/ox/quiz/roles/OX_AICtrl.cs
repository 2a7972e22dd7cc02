namespace Zuzu;

/// <summary>A computer player of the quiz, which is right by chance.</summary>
public sealed class OX_AICtrl : OX_Role
{
    private const int Guessing = 50;

    /// <summary>Its row of the table; without one it guesses.</summary>
    public OX_AIInfo? AiInfo { get; set; }

    /// <summary>The chance of its last answer, in percent.</summary>
    public int tempAccuracy { get; private set; }

    public override void CheckAns()
    {
        if (IsDefeated)
            return;
        NowQuestionAnsState = GetAnsResult();
        base.CheckAns();
    }

    public bool GetAnsResult()
    {
        var drawn = ToolKit.Random(0, 100);
        tempAccuracy = AiInfo?.AccuracyAt(OX_QuestionMgr.Instance.nowLevel) ?? Guessing;
        U.Log($"AI 正确率：{tempAccuracy}___随机数：{drawn}");
        return drawn < tempAccuracy;
    }
}
