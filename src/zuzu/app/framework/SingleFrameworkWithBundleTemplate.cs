using Stage;

namespace Zuzu;

/// <summary>A page that exists once, made from the template in the bundle named after its class.</summary>
public abstract class SingleFrameworkWithBundleTemplate<T> : TemplatePage<T> where T : SingleFrameworkWithBundleTemplate<T>
{
    /// <summary>Shows the page; a new one is as visible as its template.</summary>
    public static T Instance => ShowOrMake(static () => Make(ABManager.Instance.LoadTemplate(typeof(T).Name)));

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

    public override void Destroy()
    {
        base.Destroy();
        PreferencesFactory.Save();
    }
}
