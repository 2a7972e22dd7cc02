/*
 * Copies a named template to the position and rotation of a target object, which is the owner, a
 * specified object or the colliding one. The target only lends its place: the action keeps no hold
 * on the copy.
 */
using Stage;

namespace Zuzu;

/// <summary>Puts a copy of a template into the scene, standing and turned as an object is.</summary>
public class GameActionInstantiateTemplate : GameAction
{
    public string Template = "";
    public GameActionHelper.TargetType LocationTargetType;
    public SceneObject? Location;

    /// <summary>
    /// The order is a contract with SetReferencesFromContainer: template name first, location
    /// second.
    /// </summary>
    public override IReadOnlyList<object?> GetReferencesForContainer() => [Template, Location];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        // Each entry is taken if the list is long enough, so a list of one sets the template and
        // leaves Location alone. A first entry that is no string empties the name, which stops
        // Execute from copying.
        if (references is [var template, ..])
            Template = template as string ?? "";
        if (references is [_, var location, ..])
            Location = location as SceneObject;
    }

    protected override void Execute(bool isStart)
    {
        // Aim comes first, so a missing location is warned of even when the template name is
        // empty.
        if (Aim(LocationTargetType, Location, "Target Location") is { } place && Template != "")
            Engine.Current.Library.Template(Template).CopyAt(place.ScreenAt, place.WorldTurn);
    }
}
