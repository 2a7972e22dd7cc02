using Stage;

namespace Zuzu;

/// <summary>Where one waiting number belongs.</summary>
[Record]
public sealed class SelectNumberInfo
{
    public int indexOfTargetNumber;
}
