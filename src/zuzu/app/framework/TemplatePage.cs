using Stage;

namespace Zuzu;

/// <summary>What pages have in common that are made from a stored template and then shown and hidden.</summary>
public abstract class TemplatePage<T> : Component where T : TemplatePage<T>
{
    private protected static readonly OnlyCopy<T> only = new();

    /// <summary>What new instances stand in; null for the root of the scene.</summary>
    public static SceneObject? parent;

    /// <summary>Moves new instances by its own place; null leaves them as in the template.</summary>
    public static SceneObject? transform;

    /// <summary>Factor on the size of new instances; counts only with <see cref="transform"/>.</summary>
    public static float scale = 1;

    public bool isSetDontDestoryOnLoad;
    public bool isInitOnAwake = true;
    private protected bool isInited;
    private protected bool isActive;

    public static bool isSimpleShow() => only.Live is { } page && page.isShow();

    public static void simpleHide(params object[] arglist)
    {
        if (isSimpleShow())
            only.Live!.hide();
    }

    public void show() => Object.Visible = true;

    public virtual void hide() => Object.Visible = false;

    public bool isShow() => Object.Visible;

    public void ManualInitialization() => show();

    /// <inheritdoc cref="SingleFramework{T}.Init"/>
    public virtual void Init()
    {
    }

    public virtual void Destroy() => only.Live = null;

    /// <summary>The first copy registers itself; a later one makes way for it.</summary>
    protected override void OnCreated()
    {
        if (only.Live is { } other && other != this)
        {
            Object.Remove();
            return;
        }
        if (!isInitOnAwake)
            return;
        only.Live = (T)this;
        InitOnce();
    }

    /// <summary>Shows the page that there is, or has one made and initialised.</summary>
    private protected static T ShowOrMake(Func<T> make)
    {
        if (only.Live is { } known)
        {
            known.show();
            return known;
        }
        var instance = only.Live = FindLive() ?? make();
        if (instance.isSetDontDestoryOnLoad)
            instance.Object.KeepAcrossScenes();
        instance.InitOnce();
        return instance;
    }

    private static T? FindLive() =>
        Found.Among(Scenes.All<T>(), copy => copy.isActive, copy => copy.isActive = true);

    /// <summary>Copies the template and puts it where the last caller wanted it.</summary>
    private protected static T Make(SceneObject? template)
    {
        if (template == null)
            throw new InvalidOperationException("找不到特定的预制:" + typeof(T).Name);
        var page = template.Copy(parent.Live());
        page.Name = template.Name;
        if (transform.Live() is { } offset)
        {
            page.WorldAt += offset.WorldAt;
            page.Scale *= scale;
        }
        return page.Get<T>() ?? throw new InvalidOperationException($"the template of {typeof(T).Name} does not carry it");
    }

    private void InitOnce()
    {
        if (isInited)
            return;
        isInited = true;
        Init();
    }

    private protected static void Place(SceneObject? par, SceneObject? trans, float sca)
    {
        parent = par;
        transform = trans;
        scale = sca;
    }
}
