using Stage;

namespace Zuzu;

/// <summary>A component that exists once and outlives scenes. The newest counts; one is made when there is none.</summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>, new()
{
    private static T? inst;

    public static T Instance => inst ??= Scenes.Make(typeof(T).FullName!).Add<T>();

    public static bool HasInst => inst != null;

    /// <summary>What has its place.</summary>
    public SceneObject m_cachedTransform => Object;

    /// <summary>Lets a derived class forget what it holds.</summary>
    public virtual void Clear() { }

    protected override void OnCreated() => inst = (T)this;

    protected override void OnFirstFrame() => Object.KeepAcrossScenes();

    protected override void OnRemoved()
    {
        if (inst == this)
            inst = null;
    }
}
