namespace Stage;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click does not turn off the one that is on.</summary>
    [Stored]
    public bool KeepsOne { get; set; } = true;

    /// <summary>The toggle that is on.</summary>
    public Toggle? On => Members.Find(static toggle => toggle.IsOn);

    internal List<Toggle> Members { get; } = [];

    internal void TurnOffOthers(Toggle chosen)
    {
        for (var i = 0; i < Members.Count; i++)
            if (Members[i] != chosen)
                Members[i].IsOn = false;
    }
}
