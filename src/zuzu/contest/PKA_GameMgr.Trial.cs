using Stage;

namespace Zuzu;

/// <summary>Runs a race of the contest.</summary>
public sealed partial class PKA_GameMgr : SingleFramework<PKA_GameMgr>
{
    /// <summary>A developer has chosen the race, by the four fields below.</summary>
    public bool isTest;

    public int Test_Grade;
    public bool isTest_Training;
    public int Test_Score;
    public MatchType Test_matchType;

    /// <summary>The usual track, and that of the final.</summary>
    public SceneObject GameObj_1 = null!, GameObj_2 = null!;

    public SceneObject TrackOf(MatchType match, bool isTraining) =>
        match == MatchType.final_3 && !isTraining ? GameObj_2 : GameObj_1;
}

public enum MatchType { combo_0, preliminary_1, semifinal_2, final_3 }
