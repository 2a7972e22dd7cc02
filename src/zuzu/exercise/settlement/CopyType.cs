namespace Zuzu;

/// <summary>When the child gets what a part has brought.</summary>
public enum CopyType
{
    None = 0,
    Always = 1,
    OnWin = 2,
}
