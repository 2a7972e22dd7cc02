/*
 * Walks the visuals of an object and of its visible children at any depth, and sets each one's
 * effect again from a lookup by name. The four Set methods differ only in the kinds of visual they
 * let through to Mount.
 */
using Stage;

namespace Zuzu;

/// <summary>Gives the visuals below an object their paint effects anew, by name: its own first, else the library's.</summary>
public sealed class ShaderMounter : SingleFramework<ShaderMounter>
{
    /// <summary>
    /// An entry here hides a library effect of the same name.
    /// </summary>
    public PaintEffect[] CustomShaders = [new("grey"), new("tint")];

    public PaintEffect? _GetShaderWithName(string shaderName) =>
        Array.Find(CustomShaders, own => own.Name == shaderName) ?? _GetShaderWithSystem(shaderName);

    public PaintEffect? _GetShaderWithSystem(string shaderName) => PaintEffect.Find(shaderName);

    public void SetRenderer(SceneObject clone_pet_object, bool isSetObjActive) =>
        Mount(clone_pet_object, isSetObjActive, static _ => true);

    public void SetMeshRenderer(SceneObject clone_pet_object, bool isSetObjActive) =>
        Mount(clone_pet_object, isSetObjActive, static visual => visual is Picture or Line);

    public void SetSkinnedMeshRenderer(SceneObject clone_pet_object, bool isSetObjActive) =>
        Mount(clone_pet_object, isSetObjActive, static visual => visual is Puppet);

    public void SetParticleSystemRenderer(SceneObject clone_pet_object, bool isSetObjActive) =>
        Mount(clone_pet_object, isSetObjActive, static visual => visual is Particles);

    /// <summary>The object itself may be hidden.</summary>
    private static IEnumerable<Visual> VisualsOf(SceneObject thing) =>
        thing.Components.OfType<Visual>().Concat(thing.Children.Where(child => child.Visible).SelectMany(VisualsOf));

    /// <summary>
    /// A visual under a hidden child is not reached, even when shows is true.
    /// </summary>
    private void Mount(SceneObject thing, bool shows, Func<Visual, bool> isMeant)
    {
        // The list is complete before the loop switches anything on, so these changes can't
        // disturb the walk.
        foreach (var visual in VisualsOf(thing).Where(isMeant).ToList())
        {
            // This stands inside the loop, so a hidden object without a matching visual stays
            // hidden.
            if (shows)
                (visual.Enabled, thing.Visible) = (true, true);
            // A visual without an effect keeps none.
            if (visual.Effect is { } effect)
                visual.Effect = _GetShaderWithName(effect.Name);
        }
    }
}
