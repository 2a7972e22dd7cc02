using Stage;

namespace Zuzu;

/// <summary>Gives an object a tag or a layer, and if asked its direct children too.</summary>
public static class Func_Tag_Layer
{
    public static void AddTag(SceneObject obj, string tag, bool isSetChildToo) =>
        Set(obj, isSetChildToo, each => each.Tag = Tags.Known(tag), "指定的Tag不存在~___");

    public static void AddLayer(SceneObject obj, string layerName, bool isSetChildToo) =>
        Set(obj, isSetChildToo, each => each.Layer = layerName, "指定的Layer不存在~___");

    /// <summary>All active objects that carry a tag.</summary>
    public static SceneObject[] getObjsFromTagName(string tagName) => [.. Engine.Current.Scenes.Tagged(tagName)];

    /// <summary>Always false: whether a name is known shows when it is set.</summary>
    public static bool isHasTag(string tag) => false;

    /// <inheritdoc cref="isHasTag"/>
    public static bool isHasLayer(string layer) => false;

    private static void Set(SceneObject target, bool withChildren, Action<SceneObject> change, string refusal)
    {
        try
        {
            foreach (var child in withChildren ? target.Children : [])
                change(child);
            change(target);
        }
        catch (ArgumentException error)
        {
            throw new ArgumentException(refusal + error.Message, error);
        }
    }
}
