namespace Stage;

/// <summary>Something on a page that people press, slide or fill in. A press selects it.</summary>
public abstract class Widget : Component
{
    private bool interactable = true;

    /// <summary>Off: it takes no presses, and loses its colour to say so.</summary>
    [Stored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Engine.Redraw();
        }
    }

    /// <summary>Keeps its colour also while it takes no presses.</summary>
    [Stored]
    public bool KeepsColour { get; set; }

    internal bool Pale => !interactable && !KeepsColour;

    /// <summary>Whether a press by this pointer counts.</summary>
    protected bool Takes(Pointer pointer) => interactable && pointer.Button == PointerButton.Left;

    protected internal override void OnPointerSelect(Pointer pointer) { }
}
