using Stage;

namespace Zuzu;

/// <summary>An exercise whose rules are all bound in its scene.</summary>
public abstract class BoundExercise<T> : Exercise<T> where T : BoundExercise<T>, new()
{
    /// <summary>The scene tells that a task is solved.</summary>
    public void AddItemListener(bool isOver) => OnSendRight(isOver, isNeedLight: true);

    /// <summary>The scene has a line spoken, which the voice button repeats from then on.</summary>
    public void SpeakLine(int line)
    {
        Watch(Speak());

        IEnumerator<Wait> Speak()
        {
            yield return Say(line);
        }
    }
}
