/*
 * Lets the computer answer and move a racer of the final: aiFSM runs its states and Mind does the
 * thinking. The overrides keep Mind in step with the race, starting it again after a mistake or a
 * pause and stopping it when time runs out.
 */
namespace Zuzu;

/// <summary>A racer of the computer in the final. It begins to think when it stands at its place.</summary>
public sealed class PKF_AICtrl : PKF_Role, IPKRival
{
    public PKA_Rival Mind { get; private set; } = null!;

    public PKF_AIFSM aiFSM { get; private set; } = null!;

    protected override IRoleMachine Machine => aiFSM;

    public override void InitInfo(int num, PK_ModelHero hero)
    {
        base.InitInfo(num, hero);
        (Mind, aiFSM) = (new(this), Object.Add<PKF_AIFSM>(machine => machine.Owner = this));
    }

    public void AutoAnsQuestion() => Mind.AutoAnsQuestion();

    public override void RoleAnsRight()
    {
        base.RoleAnsRight();
        // LeaveQuestion sets off by itself only when the answer came too late, so a right one
        // needs this call to go on.
        NowQuestionOver();
    }

    public override void RoleAnsWrong(List<int>? listWrongIndexs = null)
    {
        base.RoleAnsWrong(listWrongIndexs);
        Mind.TryAgain();
    }

    public override void TimeFinish_Fun()
    {
        Mind.StopAutoAnsQuestion();
        base.TimeFinish_Fun();
    }

    public override void PauseAnsQuestion()
    {
        base.PauseAnsQuestion();
        Mind.StopAutoAnsQuestion();
    }

    public override void ContinueAnsQuestion() => Mind.TryAgain();
}
