using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A runner of the quiz. It stays on its point while the path slides, and jumps when the gap comes.</summary>
public abstract class OX_Role : Component
{
    private const double RunInSeconds = 2.5, ExitLead = 0.5;
    private const double RiseSeconds = 0.4, FallSeconds = 0.35, BrakeAfter = 0.9;
    private const float TakeOffDistance = 3.3f, JumpHeight = 1.5f, CloudScale = 3;
    private static readonly Vector2 namePlace = new(0, 7), cloudPlace = new(0, 3);

    /// <summary>Of each state: a clip that plays once first, and the one that goes on and on.</summary>
    private static readonly (string? First, string Loop)[] clips =
    [
        (null, "idle"), (null, "run-jiasu"), (null, "run-yuandijiaoji"), ("idle-jump", "idle-jump2"),
        (null, "idle-win"), ("idle-down1", "idle-down2"), (null, "shache"), (null, "idle-celebrate"),
    ];

    public OXRoleSateType RoleState;

    [Child("Figure")] private Racer racer = null!;
    [Child("Figure/Body")] private Puppet body = null!;
    [Child("Figure/Expression")] private SceneObject expression = null!;
    [Child("Figure/HeadTip/TextTip")] private SceneObject title = null!;

    private bool isJump, isExit;
    private Motion? move, nextState;

    /// <summary>It has answered wrongly and is out.</summary>
    public bool IsDefeated { get; protected set; }

    /// <summary>Its last answer was right.</summary>
    public bool NowQuestionAnsState { get; protected set; }

    public int RightCount { get; private set; }
    public int WrongCount { get; private set; }
    public OXRoleValue roleEnvelopeInfo { get; private set; } = new();
    public OX_RoleInfo RoleModleInfo { get; private set; } = new();

    /// <summary>The bubble of its mood, to which its envelopes fly.</summary>
    public SceneObject TransExpression => expression;

    protected SceneObject Point => Object.Parent!;

    private static OX_SceneMgr Run => OX_SceneMgr.Instance;

    private bool IsChild => RoleModleInfo.roleType == OXRoleType.player;

    public virtual void InitInfo(OX_RoleInfo info)
    {
        RestValue();
        RoleModleInfo = info;
        racer.Figure = body;
        expression.Visible = false;
        var cloud = Run.Obj_FxCloud.Copy(Object);
        (cloud.At, cloud.Scale, cloud.Visible) = (cloudPlace, new(CloudScale), false);
        SetBeginPos();
        SetRoleModleInfo();
    }

    /// <summary>Runs in at the opening.</summary>
    public virtual void MoveToEndPos()
    {
        ChangeRoleState(OXRoleSateType.run);
        Begin(Object.MoveWorldTo(Point.Find("EndPos")!.WorldAt, RunInSeconds)).Ease(Easing.Linear).Then(() =>
        {
            Object.At = Vector2.Zero;
            RoleJump();
        });
    }

    /// <summary>Counts the answer that a derived class has decided on.</summary>
    public virtual void CheckAns()
    {
        if (IsDefeated)
            return;
        if (NowQuestionAnsState)
            RoleAnsRight();
        else
            RoleAnsWrong();
    }

    public virtual void RoleAnsRight()
    {
        RightCount++;
        if (OX_QuestionMgr.Instance.NowOXQInfo is { isHard: true })
            roleEnvelopeInfo.goldCount++;
        else
            roleEnvelopeInfo.redCount++;
        ChangeRoleState(OXRoleSateType.celebrate);
    }

    public virtual void RoleAnsWrong()
    {
        WrongCount++;
        IsDefeated = true;
        ChangeRoleState(OXRoleSateType.defeated);
        Run.PlayEffectClip(RoleModleInfo.sexType == Sex_Type.Girl ? OxSceneSound.GirlIsOut : OxSceneSound.BoyIsOut);
    }

    /// <summary>Gets ready for the gap; one who is out stays behind with the ground.</summary>
    public void RoleJump()
    {
        if (IsDefeated)
            RoleExit();
        else
            isJump = true;
    }

    public void RoleGameOver()
    {
        U.Log("over,,,,");
        ChangeRoleState(IsDefeated ? OXRoleSateType.defeated : OXRoleSateType.victory);
    }

    /// <summary>Also ends what the last state was to lead to.</summary>
    public virtual void ChangeRoleState(OXRoleSateType state)
    {
        nextState?.Kill();
        RoleState = state;
        switch (clips.ElementAtOrDefault((int)state))
        {
            case ({ } first, var loop):
                body.Play(first).Queue(loop, loop: true);
                break;
            case (_, { } loop):
                body.Play(loop, loop: true);
                break;
        }
    }

    /// <inheritdoc cref="Racer.ShowMood"/>
    public void ChangeExpression(int stateID, bool isBreak) => racer.ShowMood(stateID, isBreak);

    protected override void OnFrame()
    {
        if (OX_GlobalData.NowGameStateType == OXGameType.playing)
            roleEnvelopeInfo.time += (float)Clock.Step;
        if (isJump && Clock.Frame % 2 == 0 && Run.list_pathItem[1].trans_DisPos.WorldAt.X - Object.WorldAt.X < TakeOffDistance)
            Jump();
    }

    private void RestValue() =>
        (RightCount, WrongCount, IsDefeated, NowQuestionAnsState, roleEnvelopeInfo) = (0, 0, false, false, new());

    private void SetBeginPos()
    {
        if (Point.Find("BeginPos") is { } begin)
            Object.WorldAt = begin.WorldAt;
    }

    private void SetRoleModleInfo()
    {
        if (RoleModleInfo.name == "")
            RoleModleInfo.name = MainUserInfo.UsualName;
        racer.Introduce(RoleModleInfo.name, IsChild, SKColors.White);
        title.At = namePlace;
    }

    private void RoleExit()
    {
        if (isExit)
            return;
        isExit = true;
        Begin(Object.MoveWorldTo(Point.Find("BeginPos")!.WorldAt, Run.BgMoveTimer - ExitLead)).Ease(Easing.Linear);
    }

    private void Jump()
    {
        isJump = false;
        ChangeRoleState(OXRoleSateType.jump);
        Begin(Object.MoveYTo(JumpHeight, RiseSeconds)).Then(() =>
        {
            if (IsChild)
                OX_UIMgr.Instance.PlayEffectClip(OxHudSound.Landing);
            Begin(Object.MoveTo(Vector2.Zero, FallSeconds)).Then(Land);
        });
    }

    /// <summary>One who has answered in the air keeps the state of its answer.</summary>
    private void Land()
    {
        if (RoleState != OXRoleSateType.jump)
            return;
        ChangeRoleState(OXRoleSateType.run);
        nextState = this.Later(BrakeAfter, () =>
        {
            ChangeRoleState(OXRoleSateType.stopRun);
            var slideLeft = Run.BgMoveTimer - RiseSeconds - FallSeconds - BrakeAfter;
            nextState = this.Later(slideLeft, () => ChangeRoleState(OXRoleSateType.idleRun));
        });
    }

    private Motion Begin(Motion next)
    {
        move?.Kill();
        return move = next.OwnedBy(this);
    }
}
