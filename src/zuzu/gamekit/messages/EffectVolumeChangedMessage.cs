namespace Zuzu;

/// <summary>The short sounds got louder or quieter.</summary>
public class EffectVolumeChangedMessage(float oldVolume, float newVolume) : BaseMessage
{
    public float OldVolume = oldVolume;
    public float NewVolume = newVolume;
}
