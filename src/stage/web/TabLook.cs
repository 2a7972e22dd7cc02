namespace Stage;

/// <summary>How a tab shows its pages.</summary>
/// <param name="Width">CSS pixels.</param>
/// <param name="Height">CSS pixels.</param>
/// <param name="Density">Pixels of the window for each of them.</param>
/// <param name="ScrollBars">Seen while the page scrolls.</param>
/// <param name="Callout">A long press selects words.</param>
public readonly record struct TabLook(int Width, int Height, float Density, bool ScrollBars, bool Callout);
