using System.Numerics;

namespace Zuzu;

/// <summary>One cube of a path: a character, a column sum, plain track or a gap. It tells its racer when to jump and brake.</summary>
public sealed class Parkour_cubeItem : RisingCube
{
    private const float JumpWithin = 1;
    private const float BrakeWithin = 0.35f;
    private const int BrakingCubes = 2;

    private Parkour_Role? role;

    protected override IQuestionColours Colours => ParkourLoadSceneData.Instance;

    /// <summary>Makes it a plain cube, one with a character, or a gap. Only the child sees characters.</summary>
    public void InitInfo(int lineNum, int indexNum, bool isShow, string? strText, Parkour_Role parkourRole, bool isEmpty)
    {
        IsEmptyCube = isEmpty;
        Lay(lineNum, indexNum, parkourRole, isShow || indexNum < ShownFromStart);
        if (parkourRole.IsPlayer && !string.IsNullOrEmpty(strText) && !parkourRole.IsAnsProblem)
            Write(strText, Colours.NowUnUsedQuestionColor);
    }

    /// <summary>Makes it the cube of a column sum, given with its blanks.</summary>
    public void InitShuInfo(int lineNum, int indexNum, string strQuestionText, Parkour_Role parkourRole)
    {
        Lay(lineNum, indexNum, parkourRole, isShown: false);
        if (parkourRole.IsPlayer && strQuestionText != "")
            WriteColumns(strQuestionText, isNormalParkour: true);
    }

    /// <inheritdoc cref="CubeItem_shuInfo.ReplaceSpecialCharacters"/>
    public override string ReplaceSpecialCharacters(string character) =>
        CubeItem_shuInfo.ReplaceSpecialCharacters(character, NumText);

    /// <summary>Appears and rises into the track.</summary>
    public void ItemRiseFun() => Rise();

    protected override void OnFrame()
    {
        if (role is not { RoleState: RoleStateType.run } || !ParkourGlobalData.IsCheckFrame)
            return;
        if (BeginsGap(role) && role.Object.At.X < Centre.X && IsWithin(role, JumpWithin))
        {
            role.ChangeState(RoleStateType.jump);
            role.RoleJump(Index);
        }
        else if (role is { IsCompleteAllQuestion: false, IsFast: true } && role.RoleTarCubeIndex == Index + BrakingCubes
            && IsWithin(role, BrakeWithin))
        {
            role.ChangeState(RoleStateType.stopRun);
        }
    }

    private bool BeginsGap(Parkour_Role racer) => IsEmptyCube && Index > 0 && !racer.List_cubeItem[Index - 1].IsEmptyCube;

    private bool IsWithin(Parkour_Role racer, float distance) => Vector2.Distance(racer.Object.At, Centre) < distance;

    private void Lay(int lineNum, int indexNum, Parkour_Role owner, bool isShown)
    {
        SetUp(lineNum, indexNum, isShown);
        (role, Sprite.Object.Visible) = (owner, !IsEmptyCube);
        Put(indexNum * ParkourGlobalData.intervalBetweenCubeV3, below: isShown ? 0 : ParkourGlobalData.distanceRiseY);
    }
}
