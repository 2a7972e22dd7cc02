using Stage;

namespace Zuzu;

/// <summary>Marks the object of a template in which a player is shown.</summary>
public sealed class LC_PlayerSite : Component;
