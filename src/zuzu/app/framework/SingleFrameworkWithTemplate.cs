using Stage;

namespace Zuzu;

/// <summary>A page or pop-up that exists once, made from the template named after its class.</summary>
/// <remarks>Reading <see cref="Instance"/> shows the page; <see cref="Inst"/> only looks.</remarks>
public abstract class SingleFrameworkWithTemplate<T> : TemplatePage<T> where T : SingleFrameworkWithTemplate<T>
{
    public static T Instance
    {
        get
        {
            if (instance.Live() is { } known)
            {
                known.show();
                return known;
            }
            instance = FindLive() ?? MakeShown();
            if (instance.isSetDontDestoryOnLoad)
                instance.Object.KeepAcrossScenes();
            instance.InitOnce();
            return instance;
        }
    }

    public static T? Inst => instance.Live();

    /// <summary>Makes the page, initialised and hidden.</summary>
    public static void simpleCreate(SceneObject? par, SceneObject? trans, float sca)
    {
        Place(par, trans, sca);
        Instance.hide();
    }

    public static void simpleShow(SceneObject? par = null, SceneObject? trans = null, float sca = 1)
    {
        Place(par, trans, sca);
        Instance.show();
    }

    /// <summary>The first copy registers itself; a later one makes way for it.</summary>
    protected override void OnCreated()
    {
        if (Inst is { } other && other != this)
        {
            Object.Remove();
            return;
        }
        if (!isInitOnAwake)
            return;
        instance = (T)this;
        InitOnce();
    }

    private static T MakeShown()
    {
        var page = Make(Library.FindTemplate(typeof(T).Name));
        page.show();
        return page;
    }
}
