namespace Zuzu;

/// <summary>In which part of its life a component listens.</summary>
public enum SubscribeTypeOptions
{
    SubscribeFromCreationToDestruction = 0,
    SubscribeFromFirstFrameToDestruction = 1,
    SubscribeWhileEnabled = 2,
}
