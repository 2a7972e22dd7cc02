using Stage;

namespace Zuzu;

/// <summary>Marks the sign of who has opened a room.</summary>
public sealed class LC_MasterSite : Component;
