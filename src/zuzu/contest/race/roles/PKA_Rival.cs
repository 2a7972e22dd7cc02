using Stage;

namespace Zuzu;

/// <summary>How a racer of the computer answers in both modes: after some thinking, and not always right.</summary>
public sealed class PKA_Rival(PKA_Role role)
{
    private Motion? autoAQtween;

    /// <summary>Does nothing while the racer has no question to answer.</summary>
    public void AutoAnsQuestion()
    {
        if (!role.IsAsking)
            return;
        StopAutoAnsQuestion();
        var question = role.NowOnePkQuestionInfo;
        autoAQtween = role.Later(MathF.Round(ToolKit.Random(question.AIAnsTimeMin, question.AIAnsTimeMax), 2), Answer);
    }

    public void StopAutoAnsQuestion() => autoAQtween?.Kill();

    /// <summary>Draws whether an answer is right.</summary>
    public bool AnsQuestionProbability() => ToolKit.Random(0, 100) <= role.NowOnePkQuestionInfo.AICorrectRate;

    /// <summary>A wrong answer costs no more than the next try.</summary>
    public void TryAgain()
    {
        role.PauseTimeDown(false);
        AutoAnsQuestion();
    }

    private void Answer()
    {
        if (AnsQuestionProbability())
            role.RoleAnsRight();
        else
            role.RoleAnsWrong();
    }
}
