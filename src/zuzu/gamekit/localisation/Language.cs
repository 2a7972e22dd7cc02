namespace Zuzu;

/// <summary>A language that a table of texts has.</summary>
public record Language(string Name, string Code);
