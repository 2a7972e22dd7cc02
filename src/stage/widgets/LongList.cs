namespace Stage;

/// <summary>
/// Fills a scroll area with any number of rows, of which only those in view exist. Whoever shows the list fills a row
/// when it comes into view; rows that leave it are used again.
/// </summary>
public sealed class LongList : Component
{
    private readonly SortedDictionary<int, SceneObject> rows = [];
    private readonly List<(SceneObject Template, SceneObject Row)> made = [];
    private readonly List<SceneObject> free = [];
    private float[] sizes = [];
    private Func<int, SceneObject?> fill = static _ => null;

    [Stored(Required = true)]
    public ScrollArea? Area { get; set; }

    /// <summary>Hidden objects that rows are copied from.</summary>
    [Stored(Required = true)]
    public SceneObject[]? Templates { get; set; }

    /// <summary>Room between two rows.</summary>
    [Stored]
    public float Spacing { get; set; }

    /// <summary>Room before the first row and after the last.</summary>
    [Stored]
    public float Margin { get; set; }

    public int Count => sizes.Length;

    /// <summary>The rows in view with their numbers.</summary>
    public IReadOnlyDictionary<int, SceneObject> Rows => rows;

    private SceneObject Content => Area!.Content!;

    private int Axis => Area!.Sideways ? 0 : 1;

    /// <summary>Shows a number of rows.</summary>
    /// <param name="count">How many there are.</param>
    /// <param name="row">Takes a row with <see cref="Take"/> and fills it for a number, or gives one that it keeps itself; null for none.</param>
    /// <param name="keepPlace">Stay where the list is scrolled to.</param>
    /// <param name="from">Else where it begins: 0 its first row, 1 its last.</param>
    public void Show(int count, Func<int, SceneObject?> row, bool keepPlace = false, float from = 0)
    {
        fill = row;
        var usual = Templates![0].Extent[Axis];
        var known = sizes;
        sizes = new float[count];
        for (var i = 0; i < count; i++)
            sizes[i] = i < known.Length ? known[i] : usual;
        FreeRows();
        Measure();
        if (!keepPlace)
            Begin(from);
        Update();
    }

    /// <summary>Has the rows in view filled again.</summary>
    public void Refresh()
    {
        FreeRows();
        Update();
    }

    /// <summary>Scrolls until a row is the first in view.</summary>
    public void GoTo(int index)
    {
        var hidden = Content.Extent[Axis] - Content.Parent!.Extent[Axis];
        var share = hidden <= 0 ? 0 : Math.Clamp((Start(index) - Margin) / hidden, 0, 1);
        Begin(share);
        Update();
    }

    /// <summary>Where a row begins and where the next one does, counted from the beginning of the view; below 0 lies before it.</summary>
    public (float From, float To) PlaceOf(int index)
    {
        var from = Start(index) - Area!.View.From;
        return (from, from + sizes[index] + Spacing);
    }

    /// <summary>A row to fill: one that left the view, or a new copy of the template.</summary>
    public SceneObject Take(string? template = null)
    {
        var wanted = template == null ? Templates![0] : Array.Find(Templates!, each => each.Name == template)
            ?? throw new ArgumentException($"'{Object}' has no template '{template}'; perhaps {Names.OneOf(Templates!.Select(each => each.Name), template)}");
        var place = free.FindLastIndex(row => made.Contains((wanted, row)));
        if (place < 0)
        {
            var fresh = wanted.Copy(Content);
            made.Add((wanted, fresh));
            fresh.Visible = true;
            return fresh;
        }
        var used = free[place];
        free.RemoveAt(place);
        used.Visible = true;
        return used;
    }

    protected internal override void OnCreated()
    {
        foreach (var template in Templates!)
            template.Visible = false;
        Area!.Moved.Add(_ => Update());
    }

    private void Begin(float share) => Area!.Place = Axis == 0 ? new(share, 0) : new(0, 1 - share);

    private void FreeRows()
    {
        free.AddRange(rows.Values);
        rows.Clear();
    }

    private void Update()
    {
        var (from, to) = Area!.View;
        foreach (var gone in rows.Keys.Where(row => row >= Count || Start(row) > to || Start(row) + sizes[row] < from).ToArray())
        {
            free.Add(rows[gone]);
            rows.Remove(gone);
        }
        var start = Margin;
        for (var i = 0; i < Count && start < to; i++)
        {
            if (start + sizes[i] > from && !rows.ContainsKey(i) && fill(i) is { } row)
                Add(i, row);
            start += sizes[i] + Spacing;
        }
        foreach (var unused in free)
            unused.Visible = false;
    }

    private void Add(int index, SceneObject row)
    {
        rows[index] = row;
        free.Remove(row);
        Engine.Settle();
        if (Math.Abs(row.Extent[Axis] - sizes[index]) > 0.01f)
        {
            sizes[index] = row.Extent[Axis];
            Measure();
        }
        else
            Put(index, row);
    }

    /// <summary>Gives the content its length and the rows their places.</summary>
    private void Measure()
    {
        var size = Content.Size;
        size[Axis] += Start(Count) - (Count > 0 ? Spacing : 0) + Margin - Content.Extent[Axis];
        Content.Size = size;
        foreach (var (index, row) in rows)
            Put(index, row);
    }

    private float Start(int index)
    {
        var start = Margin + index * Spacing;
        for (var i = 0; i < index; i++)
            start += sizes[i];
        return start;
    }

    private void Put(int index, SceneObject row)
    {
        var place = row.LocalAt;
        var start = Start(index);
        place[Axis] = Axis == 0
            ? start - Content.Pivot.X * Content.Extent.X + row.Pivot.X * row.Extent.X
            : (1 - Content.Pivot.Y) * Content.Extent.Y - start - (1 - row.Pivot.Y) * row.Extent.Y;
        row.LocalAt = place;
    }
}
