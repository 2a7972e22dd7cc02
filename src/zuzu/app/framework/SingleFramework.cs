using Stage;

namespace Zuzu;

/// <summary>A manager or service that exists once: found in the scenes, or made when it is first asked for.</summary>
public abstract class SingleFramework<T> : Component where T : SingleFramework<T>, new()
{
    private static readonly OnlyCopy<T> only = new();

    /// <summary>Survive scene changes; a second copy with this set is not removed.</summary>
    public bool isSetDontDestoryOnLoad;

    /// <summary>Run <see cref="Init"/> at once instead of on first use.</summary>
    public bool isInitOnAwake = true;

    private bool isInited;
    private bool isActive;

    public static T Instance
    {
        get
        {
            if (only.Live is { } known)
                return known;
            var instance = only.Live = Found.Among(Scenes.All<T>(), copy => copy.isActive, copy => copy.isActive = true) ?? Make();
            if (instance.isSetDontDestoryOnLoad)
            {
                instance.Object.KeepAcrossScenes();
                instance.isSetDontDestoryOnLoad = false;
            }
            instance.InitOnce();
            return instance;
        }
    }

    /// <summary>The registered instance; finds and makes nothing.</summary>
    public static T? Instance1 => only.Live;

    public static bool isInst() => Instance1 != null;

    public void ManualInitialization(bool isSetDontDestory)
    {
        if (!isSetDontDestory || Instance1 is not { } registered)
            return;
        registered.Object.KeepAcrossScenes();
        registered.isSetDontDestoryOnLoad = true;
    }

    /// <summary>The one-time set-up of a derived class.</summary>
    public virtual void Init()
    {
    }

    public virtual void Destroy() => only.Live = null;

    protected override void OnCreated()
    {
        if (Instance1 is { } other && other != this && !isSetDontDestoryOnLoad)
            MakeWay();
        if (isInitOnAwake)
            Instance.InitOnce();
    }

    /// <summary>What a copy does that finds another one registered.</summary>
    protected virtual void MakeWay() => Object.Remove();

    private static T Make()
    {
        var name = typeof(T).Name;
        return (Scenes.Find(name) ?? Scenes.Make(name)).Add<T>();
    }

    private void InitOnce()
    {
        if (isInited)
            return;
        isInited = true;
        Init();
    }
}
