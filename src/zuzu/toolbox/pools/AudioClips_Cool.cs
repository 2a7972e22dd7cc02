using Stage;

namespace Zuzu;

/// <summary>Sounds by their names; a derived pool fills it.</summary>
public abstract class AudioClips_Cool<T> : SingleFramework<T> where T : AudioClips_Cool<T>, new()
{
    public Dictionary<string, _AudioClip> dicAudioClips { get; } = [];

    public _AudioClip? GetAudioClipByName(string IndexName) => dicAudioClips.GetValueOrDefault(IndexName);
}

public sealed record _AudioClip(int audioClip_ID, string audioClip_Name, Clip audioClip_audioClip);
