namespace Zuzu;

/// <summary>How one app version stands to another.</summary>
public enum VersionsCompare
{
    OldVersion,
    SameVersion,
    NewVersion,
}
