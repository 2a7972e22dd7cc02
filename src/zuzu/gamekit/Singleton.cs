using Stage;

namespace Zuzu;

/// <summary>A manager that stands in a scene or template: the first copy counts, later ones remove themselves.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    private static T? instance;

    /// <summary>The live copy, or null.</summary>
    public static T? Instance => instance.Live();

    public static bool IsActive => Instance != null;

    public string TypeName { get; set; } = "";

    /// <summary>Lets another copy count for a while, or the next that is made; gives the one that did.</summary>
    internal static T? Exchange(T? other)
    {
        var before = Instance;
        instance = other;
        return before;
    }

    protected override void OnCreated()
    {
        TypeName = typeof(T).FullName!;
        if (Instance == null)
        {
            instance = (T)this;
            GameSetup();
        }
        else if (Instance != this)
            Object.Remove();
    }

    protected override void OnRemoved()
    {
        if (instance != this)
            return;
        SaveState();
        GameDestroy();
    }

    protected override void OnPause(bool paused) => SaveState();

    protected override void OnQuit() => SaveState();

    protected virtual void GameSetup()
    {
    }

    protected virtual void SaveState()
    {
    }

    protected virtual void GameDestroy()
    {
    }
}
