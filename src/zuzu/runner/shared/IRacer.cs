using Stage;

namespace Zuzu;

/// <summary>What the states of any running game need of a racer.</summary>
public interface IRacer
{
    /// <summary>The figure that is shown.</summary>
    Puppet RoleSkeletonAnim { get; }
}

/// <summary>A racer that runs along cubes, to one that is its target.</summary>
public interface ITrackRacer : IRacer
{
    /// <summary>Whether it has come to its target; if so, it is put exactly there.</summary>
    bool GetIsCompleteMoveToTar();

    /// <summary>Runs on for a fixed step.</summary>
    void StepOn();

    /// <summary>Runs out behind the end line.</summary>
    void Run2MoreEndLine(Action? callback);
}
