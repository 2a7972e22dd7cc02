namespace Zuzu;

/// <summary>A language by its English name and its code.</summary>
public record LanguageDefinition(string Name, string Code);
