namespace Zuzu;

/// <summary>What a role has won in a run of the quiz. The child's outlives the scene.</summary>
public sealed class OXRoleValue
{
    /// <summary>Seconds of play.</summary>
    public float time;

    public int redCount, goldCount;

    public int totleCount => redCount + goldCount;
}
