namespace Zuzu;

/// <summary>The mascot's crown: none yet, iron, bronze, silver, gold, diamond.</summary>
public enum ZuzuLevel { 空, 黑铁, 青铜, 白银, 黄金, 钻石 }
