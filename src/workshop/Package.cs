namespace Workshop;

/// <summary>An npm package of which the workshop uses the files.</summary>
public sealed record Package(string Name, string Version);
