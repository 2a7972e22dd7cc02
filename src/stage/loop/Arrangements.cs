namespace Stage;

/// <summary>The layouts that have to be done again before the frame is drawn.</summary>
internal sealed class Arrangements
{
    private readonly List<Layout> waiting = [];

    public void Add(Layout layout)
    {
        if (!waiting.Contains(layout))
            waiting.Add(layout);
    }

    /// <summary>Arranges until nothing moves any more; inner layouts come first, because outer ones measure them.</summary>
    public void Settle()
    {
        for (var round = 0; waiting.Count > 0 && round < 8; round++)
        {
            waiting.Sort(static (a, b) => b.Object.Level.CompareTo(a.Object.Level));
            var now = waiting.ToArray();
            waiting.Clear();
            foreach (var layout in now)
                if (layout.Active)
                    layout.Arrange();
        }
    }
}
