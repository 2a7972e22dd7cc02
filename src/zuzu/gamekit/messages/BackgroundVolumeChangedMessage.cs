namespace Zuzu;

/// <summary>The background got louder or quieter.</summary>
public class BackgroundVolumeChangedMessage(float oldVolume, float newVolume) : BaseMessage
{
    public float OldVolume = oldVolume;
    public float NewVolume = newVolume;
}
