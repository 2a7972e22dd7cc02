namespace Zuzu;

/// <summary>What a run has done to the child's rank.</summary>
public enum SetLevelType { Default = 0, AddStar, MinusStar, AddLevel, AddBigLevel, MinusLevel, MinusBigLevel }
