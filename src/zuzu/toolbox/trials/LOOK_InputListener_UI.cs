using Stage;

namespace Zuzu;

/// <summary>Asks whether a new press is over a page, for whoever watches in a debugger.</summary>
public sealed class LOOK_InputListener_UI : Component
{
    public bool IsPressOnPage => InputEvent.BeginsOnPage(Input.Primary);
}
