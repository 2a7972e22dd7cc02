using Stage;

namespace Zuzu;

/// <summary>A bridge of a <see cref="SelectManager"/>: four steps, and a frame with places for the marks and both ends.</summary>
public sealed class BtnBridgeInfo : Component
{
    private const int StepCount = 4;

    /// <summary>Its numbers follow the rule.</summary>
    public bool isRight;

    internal IEnumerable<Picture> Steps => Object.Children.Take(StepCount).Select(static step => step.Get<Picture>()!);
    internal Picture Frame => Object.Children[StepCount].Get<Picture>()!;
    internal SceneObject MarkPlace => Frame.Object.Children[0];
    internal SceneObject Entry => Frame.Object.Children[1];
    internal SceneObject Exit => Frame.Object.Children[2];
}
