using Stage;

namespace Zuzu;

/// <summary>The child sets a number on the rod of an abacus and submits it.</summary>
public abstract class AbacusExercise<T> : Exercise<T>, ISubmitted where T : AbacusExercise<T>, new()
{
    public AnswerState Answer => Rod.Answer;

    /// <summary>The rod on which a number is to be set now.</summary>
    protected abstract MathsBeadManager Rod { get; }

    /// <summary>Two places: the finger shows how a bead is pushed from the first to the second.</summary>
    protected abstract SceneObject Guide { get; }

    protected abstract void OnSubmitClick();

    protected virtual void ShowPush(SceneObject from, SceneObject to, bool isFirstGuide) =>
        Hud.PlayerGuideMoveWithParent(from, to, isFirstGuide, 2, isHideMask: true);

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Submit, OnSubmitClick);
        Listen(Hud.CallBack_Help, isFirstGuide => ShowPush(Guide.Children[0], Guide.Children[1], isFirstGuide));
    }
}
