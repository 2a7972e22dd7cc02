using Stage;

namespace Zuzu;

/// <summary>Something of the scene that a script knows under a name.</summary>
[Record]
public sealed class Injection
{
    public string name = "";

    /// <summary>The object itself, or the one whose component is meant.</summary>
    public SceneObject? value;

    public Art? sprite;
    public Clip? clip;
    public ObjType type;

    internal object? Given => type switch
    {
        ObjType.Object => value,
        ObjType.Sprite => sprite,
        ObjType.AudioClip => clip,
        ObjType.Text => value?.Get<Label>(),
        ObjType.Image => value?.Get<Picture>(),
        ObjType.Button => value?.Get<Button>(),
        ObjType.AudioSource => value?.Get<SoundSource>(),
        _ => null,
    };
}
