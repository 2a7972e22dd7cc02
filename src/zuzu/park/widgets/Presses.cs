using Stage;

namespace Zuzu;

/// <summary>The buttons of the park answer as soon as the finger comes down.</summary>
public static class Presses
{
    /// <summary>Handlers add up, so a page binds each button once.</summary>
    public static void OnPress(this SceneObject button, Action action) =>
        C_EventTrigger.Add_PointEvent(button, C_TriggerType_Point.PointerDown, _ => action());
}
