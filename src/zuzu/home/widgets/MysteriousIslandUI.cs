namespace Zuzu;

/// <summary>A page that only scripts fill and open.</summary>
public sealed class MysteriousIslandUI : SingleFrameworkWithTemplate<MysteriousIslandUI>;
