namespace Zuzu;

/// <summary>What a script gets of an object in the scene.</summary>
public enum ObjType
{
    Object,
    Sprite,
    AudioClip,
    Text,
    Image,
    Button,
    AudioSource,
}
