using Stage;

namespace Zuzu;

/// <summary>
/// Marks the button that leads back from a page. The escape key presses it where a finger could, so a page in front
/// keeps the key from those beneath it, also while its own way back is hidden.
/// </summary>
public sealed class Escape : Component
{
    [Stored(Required = true)]
    public Button? Button { get; set; }

    protected override void OnShown() => Input.Back.Add(Press, () => Button!.Object.IsInReach);

    protected override void OnHidden() => Input.Back.Remove(Press);

    private void Press() => Button!.Object.Tap();
}
