namespace Zuzu;

/// <summary>The balance in the toolbox: free play, and nothing is spoken.</summary>
public sealed class ToolKitBalance : BalanceTool;
