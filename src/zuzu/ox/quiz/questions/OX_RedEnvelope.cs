using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>The big envelope that brings each question of the quiz: red for an easy one, gold for a hard one.</summary>
public sealed partial class OX_RedEnvelope : SingleFramework<OX_RedEnvelope>, IPanelClock
{
    private const string Carried = "RedEnvelope/root/bone/dih/";
    private const float scaleV3 = 1.9f;
    private const double SmokeSeconds = 0.5, GrowSeconds = 0.15, FlightSeconds = 0.75, ShrinkSeconds = 0.5, OpenSeconds = 1;

    [Child("RedEnvelope")] private Puppet envelope = null!;
    [Child(Carried + "QuestionObj/N_Q/QA_Text")] private Label questionText = null!;
    [Child(Carried + "QuestionObj/S_Q")] private SceneObject panelAnchor = null!;
    [Child(Carried + "HandObj/Tips/Time")] private Label timeText = null!;
    [Child(Carried + "HandObj/Tips/Red")] private SceneObject redTip = null!;
    [Child(Carried + "HandObj/Tips/Gold")] private SceneObject goldTip = null!;
    [Child("FxGroup")] private SceneObject bursts = null!;
    [Child("Smoke")] private Puppet[] smokes = null!;

    private static bool IsHard => OX_QuestionMgr.Instance.NowOXQInfo is { isHard: true };

    private static OX_UIMgr Hud => OX_UIMgr.Instance;

    /// <summary>Comes up in a puff of smoke with the next question, which it does not show yet.</summary>
    public void ShowTrans(Action? _fun)
    {
        bursts.ShowOnly(-1);
        OX_SceneMgr.Instance.PlayEffectClip(OxSceneSound.Puff);
        foreach (var smoke in smokes)
        {
            this.ShowFor(smoke.Object, SmokeSeconds);
            smoke.Play("idle");
        }
        (envelope.Object.At, envelope.Object.Scale, envelope.Object.Visible) = (Vector2.Zero, Vector2.Zero, true);
        Deal();
        Float();
        (redTip.Visible, goldTip.Visible) = (!IsHard, IsHard);
        envelope.Object.ScaleTo(scaleV3, GrowSeconds).Ease(Easing.Linear).Then(() => _fun?.Invoke());
    }

    /// <summary>Flies into the counter of its colour.</summary>
    public void Fly2TargetPos(Action? action)
    {
        Float();
        bursts.ShowOnly(IsHard ? 1 : 0);
        Empty();
        (isSpecialQuestion, questionInfo) = (false, null);
        var counter = IsHard ? Hud.Trans_GoldValue : Hud.Trans_RedValue;
        envelope.Object.FlyInto(counter, FlightSeconds).Ease(Easing.Linear).Then(() =>
        {
            PutAway();
            action?.Invoke();
        });
    }

    /// <summary>Goes without having been won.</summary>
    public void CloseEnvelope()
    {
        Empty();
        envelope.Object.ScaleTo(0, ShrinkSeconds).Ease(Easing.Linear).Then(PutAway);
    }

    /// <summary>Lifts its flap.</summary>
    public void OpenEnvelopeAnim(Action? action)
    {
        envelope.Play(IsHard ? "idle-jin2" : "idle-hong2");
        this.Later(OpenSeconds, () => action?.Invoke());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PutAway();
        bursts.ShowOnly(-1);
        foreach (var smoke in smokes)
            smoke.Object.Visible = false;
    }

    private void Float() => envelope.Play(IsHard ? "idle-jin" : "idle-hong", loop: true);

    private void Empty()
    {
        timeText.Text = questionText.Text = "";
        specialQuestionObj?.Remove();
        specialQuestionObj = null;
    }

    private void PutAway()
    {
        envelope.Object.Visible = redTip.Visible = goldTip.Visible = false;
        envelope.Object.At = Vector2.Zero;
    }
}
