using Stage;

namespace Zuzu;

/// <summary>The numbers of a lesson's parts.</summary>
[Record]
public struct PartRange
{
    public int Min;
    public int Max;
}
