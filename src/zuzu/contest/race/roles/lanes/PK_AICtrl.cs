/*
 * Lets the computer answer and move a racer on its lane: aiFSM runs its states and Mind does the
 * thinking. Thinking starts with a level or a continued question, starts again after a mistake or
 * a pause, and stops with the question's time.
 */
namespace Zuzu;

/// <summary>A racer of the computer on its lane.</summary>
public sealed class PK_AICtrl : PK_Role, IPKRival
{
    public PKA_Rival Mind { get; private set; } = null!;

    public PK_AIFSM aiFSM { get; private set; } = null!;

    protected override IRoleMachine Machine => aiFSM;

    public override void InitInfo(int num, PK_ModelHero hero)
    {
        base.InitInfo(num, hero);
        (Mind, aiFSM) = (new(this), Object.Add<PK_AIFSM>(machine => machine.Owner = this));
    }

    public void AutoAnsQuestion() => Mind.AutoAnsQuestion();

    public override void RoleAnsWrong(List<int>? listWrongIndexs = null)
    {
        base.RoleAnsWrong(listWrongIndexs);
        Mind.TryAgain();
    }

    /// <summary>Whatever ends a question ends the thinking about it.</summary>
    public override void TimeKill_Fun()
    {
        base.TimeKill_Fun();
        Mind.StopAutoAnsQuestion();
    }

    public override void ContinueCreateQuestion()
    {
        base.ContinueCreateQuestion();
        AutoAnsQuestion();
    }

    public override void PauseAnsQuestion()
    {
        base.PauseAnsQuestion();
        Mind.StopAutoAnsQuestion();
    }

    public override void ContinueAnsQuestion() => Mind.TryAgain();

    /// <summary>
    /// Goes through ContinueCreateQuestion, so that the first question of a level is also followed
    /// by AutoAnsQuestion; without that the racer would not begin to think.
    /// </summary>
    protected override void BeginLevel() => ContinueCreateQuestion();
}
