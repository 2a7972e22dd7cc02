namespace Stage;

/// <summary>A button that is on or off.</summary>
public sealed class Toggle : Button
{
    private bool isOn;
    private ToggleGroup? group;

    public Toggle() => CountsTwice = false;

    /// <summary>Raised with the new state, also when code changed it.</summary>
    public readonly Signal<bool> Changed = new();

    /// <summary>Shown while it is on.</summary>
    [Stored]
    public SceneObject? Mark
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>Shown while it is off.</summary>
    [Stored]
    public SceneObject? Unmark
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>At most one toggle of a group is on.</summary>
    [Stored]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Members.Remove(this);
            group = value;
            group?.Members.Add(this);
        }
    }

    [Stored]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetQuietly(value);
            if (value)
                group?.TurnOffOthers(this);
            if (Object?.Scene != null)
                Changed.Raise(value);
        }
    }

    /// <summary>Changes the state without telling anybody.</summary>
    public void SetQuietly(bool on)
    {
        isOn = on;
        ShowState();
    }

    protected override void OnClicked()
    {
        if (!isOn || group is not { KeepsOne: true })
            IsOn = !isOn;
        base.OnClicked();
    }

    protected internal override void OnRemoved() => Group = null;

    private void ShowState()
    {
        Mark?.Visible = isOn;
        Unmark?.Visible = !isOn;
    }
}
