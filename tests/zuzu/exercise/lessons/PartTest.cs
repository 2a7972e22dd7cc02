using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>Plays one part of a lesson.</summary>
public abstract class PartTest : ExerciseTest
{
    protected const string Dialog = "Part/GameOver/Dialog";

    protected static int Ends => Records.Count(static record => record.What == AnswersType.end);

    protected void Press(string path) => Child.Tap(Find(path));
}
