using Stage;
using Zuzu;

namespace Tests.Zuzu.Exercise;

/// <summary>
/// Solves one class of exercise without a mistake, in whatever scene it stands: knows what comes next, wherever the child or the help has
/// brought the exercise.
/// </summary>
public abstract class Solver
{
    /// <summary>Has the child go on with the exercise on the screen, by one tap, digit, drag or stroke.</summary>
    public static void GoOn(Scenes scenes, Pupil child)
    {
        if (OnScreen(scenes) is { } exercise)
            Of(exercise).GoOn(exercise, child);
    }

    /// <summary>Gives the exercise on the screen an answer that it must refuse; false where there is none.</summary>
    public static bool Err(Scenes scenes, Pupil child)
    {
        child.Hand.WaitFor(() => OnScreen(scenes) != null);
        var exercise = OnScreen(scenes)!;
        return Of(exercise).Err(exercise, child);
    }

    protected abstract void GoOn(Component exercise, Pupil child);

    protected abstract bool Err(Component exercise, Pupil child);

    private static Component? OnScreen(Scenes scenes) => scenes.All<Component>().FindLast(static each => each.Active && TypeOf(each) != null);

    private static Solver Of(Component exercise) => (Solver)Activator.CreateInstance(TypeOf(exercise)!)!;

    private static Type? TypeOf(Component exercise) =>
        typeof(Solver).Assembly.GetType($"{typeof(Solver).Namespace}.{exercise.GetType().Name}Solver");
}

/// <summary>The solver of a class is found by its name: that of the class, and "Solver".</summary>
public abstract class Solver<T> : Solver where T : Component
{
    protected T Exercise { get; private set; } = null!;
    protected Pupil Child { get; private set; } = null!;

    /// <summary>Does what comes next; nothing once all is done.</summary>
    protected abstract void GoOn();

    /// <summary>Gives one answer that must be refused; false where nothing can be wrong, or where a wrong tap is only a try.</summary>
    protected virtual bool Err() => false;

    /// <summary>An object below the exercise.</summary>
    protected SceneObject At(string path) => Exercise.Find(path) ?? throw new StuckException($"{Exercise.Object} has no '{path}'");

    /// <summary>Types the next digit that fields lack; false when they hold their numbers.</summary>
    protected bool Fill(IEnumerable<Field> fields, IEnumerable<string> numbers)
    {
        foreach (var (field, number) in fields.Zip(numbers))
        {
            if (field.Text.Length >= number.Length)
                continue;
            Child.Type($"{number[field.Text.Length]}");
            return true;
        }
        return false;
    }

    /// <summary>Types the next digit of a row, or submits it.</summary>
    protected void Fill(InputNumbers panel)
    {
        if (!Fill(panel.List_nowNumberInfo1, panel.list_numberList[panel.Row].str_needNums.Split('_')) && UIMenuControl.Instance.Btn_Submit.Object.Showing)
            Child.Submit();
    }

    protected sealed override void GoOn(Component exercise, Pupil child)
    {
        (Exercise, Child) = ((T)exercise, child);
        GoOn();
    }

    protected sealed override bool Err(Component exercise, Pupil child)
    {
        (Exercise, Child) = ((T)exercise, child);
        return Err();
    }
}
