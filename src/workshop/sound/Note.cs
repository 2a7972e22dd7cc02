namespace Workshop;

/// <summary>A key that is held down; start and length in beats.</summary>
public readonly record struct Note(double Start, double Length, int Key);
