namespace Stage;

/// <summary>A button that shows one of several texts, and opens a list of them all to choose from.</summary>
public sealed class Dropdown : Button
{
    private readonly List<SceneObject> rows = [];
    private int chosen;

    /// <summary>Raised with the place of the new choice, also when code made it.</summary>
    public readonly Signal<int> Changed = new();

    /// <summary>Shows the chosen text.</summary>
    [Stored(Required = true)]
    public Label? Caption { get; set; }

    /// <summary>Shown while the list is open.</summary>
    [Stored(Required = true)]
    public SceneObject? List { get; set; }

    /// <summary>A hidden toggle with a label in it; a copy stands beside it for each text.</summary>
    [Stored(Required = true)]
    public Toggle? Row { get; set; }

    /// <summary>What there is to choose from; of new texts the first is chosen.</summary>
    [Stored]
    public string[] Options
    {
        get;
        set
        {
            field = value;
            Chosen = 0;
        }
    } = [];

    /// <summary>The place of the chosen text.</summary>
    [Stored]
    public int Chosen
    {
        get => chosen;
        set
        {
            var before = chosen;
            chosen = Math.Clamp(value, 0, Math.Max(0, Options.Length - 1));
            Caption?.Text = Text;
            if (chosen != before && Object?.Scene != null)
                Changed.Raise(chosen);
        }
    }

    public string Text => Options.Length == 0 ? "" : Options[chosen];

    public void Close()
    {
        List!.Visible = false;
        rows.ForEach(static row => row.Remove());
        rows.Clear();
    }

    protected override void OnClicked()
    {
        if (List!.Visible)
            Close();
        else
            Open();
        base.OnClicked();
    }

    protected internal override void OnShown() => Caption!.Text = Text;

    private void Open()
    {
        rows.AddRange(Options.Select(MakeRow));
        List!.Visible = true;
        Row!.Object.Above<ScrollArea>()?.Place = new(0, 1 - chosen / Math.Max(1f, Options.Length - 1));
    }

    private SceneObject MakeRow(string text, int place)
    {
        var row = Row!.Object.Copy(Row.Object.Parent);
        (row.Name, row.Visible, row.All<Label>()[0].Text) = (text, true, text);
        var toggle = row.Get<Toggle>()!;
        toggle.SetQuietly(place == chosen);
        toggle.Clicked.Add(() =>
        {
            Close();
            Chosen = place;
        });
        return row;
    }
}
