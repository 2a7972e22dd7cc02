namespace Zuzu;

/// <summary>A level, and the template that shows it.</summary>
public sealed record LevelUiName(string LevelName, string TemplateName);

public sealed record LevelData(string Name);
