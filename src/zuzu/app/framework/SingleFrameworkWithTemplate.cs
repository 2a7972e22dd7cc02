using Stage;

namespace Zuzu;

/// <summary>A page or pop-up that exists once, made from the template named after its class.</summary>
/// <remarks>Reading <see cref="Instance"/> shows the page; <see cref="Inst"/> only looks.</remarks>
public abstract class SingleFrameworkWithTemplate<T> : TemplatePage<T> where T : SingleFrameworkWithTemplate<T>
{
    public static T Instance => ShowOrMake(MakeShown);

    public static T? Inst => only.Live;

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

    private static T MakeShown()
    {
        var page = Make(Library.FindTemplate(typeof(T).Name));
        page.show();
        return page;
    }
}
