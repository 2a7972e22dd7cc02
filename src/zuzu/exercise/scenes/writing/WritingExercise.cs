using Stage;

namespace Zuzu;

/// <summary>What the exercises share in which digits are written through checkpoints.</summary>
public abstract class WritingExercise<T> : Exercise<T> where T : WritingExercise<T>, new()
{
    /// <summary>How much is seen of a digit that is not written now.</summary>
    protected const float Dim = 0.3f;

    private const double FadeSeconds = 0.5;

    protected abstract WriteNumberCtrl Writing { get; }

    protected IReadOnlyList<SceneObject> Digits => Writing.Object.Children;

    protected static Motion Fade(SceneObject digit, float opacity) => digit.Get<Group>()!.FadeTo(opacity, FadeSeconds);

    protected static void CatchTouches(SceneObject digit, bool catches) => digit.Get<Visual>()!.TakesHits = catches;

    /// <summary>A digit is written.</summary>
    /// <param name="digit">That one.</param>
    /// <param name="next">The one that follows; none after the last.</param>
    protected abstract void CompleteOneNumber(SceneObject digit, SceneObject? next);

    protected abstract void CompleteAllNumbers();

    protected override void OnFirstFrame()
    {
        Writing.CallBack_CompleteOneNum.Set(index =>
        {
            GameSounds.Right();
            CompleteOneNumber(Digits[index], Digits.ElementAtOrDefault(index + 1));
        });
        Writing.CallBack_CompleteWriteNums.Set(CompleteAllNumbers);
    }
}
