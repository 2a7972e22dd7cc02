namespace Zuzu;

/// <summary>After a closing movie the part is completed, which opens what follows it, and the child goes home.</summary>
public sealed class UnlockNextWorld : MovieEnding
{
    protected override void Leave() => WayOn.CompleteAndGoHome();
}
