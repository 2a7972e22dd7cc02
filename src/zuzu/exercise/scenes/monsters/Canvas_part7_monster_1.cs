using Stage;

namespace Zuzu;

/// <summary>Rows of numbers with gaps. After each right one the monster runs across the page and leaves another.</summary>
public sealed class Canvas_part7_monster_1 : Exercise<Canvas_part7_monster_1>
{
    [Child("NumPanel")] private InputNumbers _inputNumbers = null!;
    [Child("FxPanel/Fx")] private SceneObject _Trans_FxPanel = null!;
    [Child("FxPanel/BeginPos")] private SceneObject _Trans_FxBeginPos = null!;
    [Child("FxPanel/EndPos")] private SceneObject _Trans_FxEndPos = null!;

    protected override void OnShown()
    {
        base.OnShown();
        _Trans_FxPanel.Visible = false;
    }

    protected override void OnFirstFrame()
    {
        Listen(_inputNumbers.CallBack_CompleteOneInput, next => { Solved(); Watch(CompleteOneTask(next)); });
        Listen(_inputNumbers.CallBack_CompleteAllInput, Finished);
        Listen(_inputNumbers.CallBack_OnWrongInput, static _ => GameSounds.Wrong());
        Listen(Hud.CallBack_Help, _inputNumbers.OnHintClick);
    }

    private IEnumerator<Wait> CompleteOneTask(int next)
    {
        var start = _Trans_FxPanel.LocalAt = _Trans_FxBeginPos.LocalAt;
        _Trans_FxPanel.Visible = true;
        GameSounds.Right();
        yield return Wait.For(_Trans_FxPanel.MoveLocalTo(start with { X = _Trans_FxEndPos.LocalAt.X }, 2.5).Ease(Easing.Linear));
        _Trans_FxPanel.Visible = false;
        _Trans_FxPanel.LocalAt = start;
        _inputNumbers.IninListNumberInfo(next);
    }
}
