using Stage;

namespace Tests.Zuzu.Exercise;

/// <summary>Solves one class of exercise without a mistake, in whatever scene it stands, by taps, drags and strokes.</summary>
public abstract class Solver
{
    /// <summary>Plays the first exercise on the screen that is not among those played; false when there is none.</summary>
    public static bool PlayNext(Scenes scenes, Pupil child, HashSet<Component> played)
    {
        var exercise = scenes.All<Component>().FirstOrDefault(each => each.Active && !played.Contains(each) && Of(each) != null);
        if (exercise == null)
            return false;
        played.Add(exercise);
        ((Solver)Activator.CreateInstance(Of(exercise)!)!).Play(exercise, child);
        return true;
    }

    protected abstract void Play(Component exercise, Pupil child);

    private static Type? Of(Component exercise) =>
        typeof(Solver).Assembly.GetType($"{typeof(Solver).Namespace}.{exercise.GetType().Name}Solver");
}

/// <summary>The solver of a class is found by its name: that of the class, and "Solver".</summary>
public abstract class Solver<T> : Solver where T : Component
{
    protected T Exercise { get; private set; } = null!;
    protected Pupil Child { get; private set; } = null!;

    /// <summary>Gives every answer of this one panel; what follows the last is waited for by the test.</summary>
    protected abstract void Solve();

    /// <summary>An object below the exercise.</summary>
    protected SceneObject At(string path) => Exercise.Find(path) ?? throw new StuckException($"{Exercise.Object} has no '{path}'");

    protected sealed override void Play(Component exercise, Pupil child)
    {
        (Exercise, Child) = ((T)exercise, child);
        Solve();
    }
}
