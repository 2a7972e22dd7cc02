using Stage;

namespace Zuzu;

/// <summary>The smallest page: two buttons without a task, and a picture that follows a drag.</summary>
public sealed class OnePager : BasePager<OnePager>
{
    private SceneObject picture = null!;

    public override int pagerID => 1;

    protected override void InitComponent() => picture = Find("OnePage/Cell5/Img")!;

    protected override void BindingEvent() =>
        C_EventTrigger.Add_PointEvent(picture, C_TriggerType_Point.Drag, pointer => picture.ScreenAt = pointer.At);
}
