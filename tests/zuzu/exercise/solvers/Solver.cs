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

    /// <summary>Gives the first exercise on the screen an answer that it must refuse; false where there is none.</summary>
    public static bool Err(Scenes scenes, Pupil child)
    {
        Component? exercise = null;
        child.Hand.WaitFor(() => (exercise = scenes.All<Component>().FirstOrDefault(static each => each.Active && Of(each) != null)) != null);
        return ((Solver)Activator.CreateInstance(Of(exercise!)!)!).Err(exercise!, child);
    }

    protected abstract void Play(Component exercise, Pupil child);

    protected abstract bool Err(Component exercise, Pupil child);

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

    /// <summary>Gives one answer that must be refused; false where nothing can be wrong, or where a wrong tap is only a try.</summary>
    protected virtual bool Err() => false;

    /// <summary>An object below the exercise.</summary>
    protected SceneObject At(string path) => Exercise.Find(path) ?? throw new StuckException($"{Exercise.Object} has no '{path}'");

    protected sealed override void Play(Component exercise, Pupil child)
    {
        (Exercise, Child) = ((T)exercise, child);
        Solve();
    }

    protected sealed override bool Err(Component exercise, Pupil child)
    {
        (Exercise, Child) = ((T)exercise, child);
        return Err();
    }
}
