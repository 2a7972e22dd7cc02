using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>One cube of a path: a character, a column sum, plain track or a gap. It tells its racer when to jump and brake.</summary>
public sealed class Parkour_cubeItem : Component
{
    private const int ShownFromStart = 3;
    private const double FadeSeconds = 0.09;
    private const double RiseSeconds = 0.1;
    private const float JumpWithin = 1;
    private const float BrakeWithin = 0.35f;
    private const int BrakingCubes = 2;

    [Child("ID")] private SceneObject[] ids = null!;
    [Child("CenterPos")] private SceneObject centre = null!;
    [Child("NumText")] private Label text = null!;
    [Child("ShowSprite")] private Picture sprite = null!;

    private Parkour_Role? role;

    /// <summary>The number of its path.</summary>
    public int LineNum { get; private set; }

    public int Index { get; private set; }

    /// <summary>It is a gap.</summary>
    public bool IsEmptyCube { get; private set; }

    /// <summary>Where a racer stands on it.</summary>
    public SceneObject CenterPosTrans => centre;

    public Vector2 Centre => centre.WorldAt;

    public Label NumText { get => text; set => text = value; }

    /// <summary>The column sum that it carries on the child's path.</summary>
    public CubeItem_shuInfo? Cube_ShuInfo { get; set; }

    private Vector2 Place => Index * ParkourGlobalData.intervalBetweenCubeV3;

    /// <summary>Makes it a plain cube, one with a character, or a gap. Only the child sees characters.</summary>
    public void InitInfo(int lineNum, int indexNum, bool isShow, string? strText, Parkour_Role parkourRole, bool isEmpty)
    {
        IsEmptyCube = isEmpty;
        SetUp(lineNum, indexNum, parkourRole, isShow || indexNum < ShownFromStart);
        if (!parkourRole.IsPlayer || string.IsNullOrEmpty(strText) || parkourRole.IsAnsProblem)
            return;
        text.Text = ReplaceSpecialCharacters(strText);
        text.Ink = strText == CubeItem_shuInfo.Blank ? SKColors.Red : ParkourLoadSceneData.Instance.NowUnUsedQuestionColor;
    }

    /// <summary>Makes it the cube of a column sum, given with its blanks.</summary>
    public void InitShuInfo(int lineNum, int indexNum, string strQuestionText, Parkour_Role parkourRole)
    {
        SetUp(lineNum, indexNum, parkourRole, isShown: false);
        if (!parkourRole.IsPlayer || strQuestionText == "")
            return;
        text.Object.Visible = false;
        Cube_ShuInfo = new(Object);
        Cube_ShuInfo.SetShowText(strQuestionText, isNormalParkour: true);
        Cube_ShuInfo.SetTextColor(ParkourLoadSceneData.Instance.NowUnUsedQuestionColor);
        Cube_ShuInfo.SetAnsTextColor(SKColors.Red);
    }

    /// <inheritdoc cref="CubeItem_shuInfo.ReplaceSpecialCharacters"/>
    public string ReplaceSpecialCharacters(string character) => CubeItem_shuInfo.ReplaceSpecialCharacters(character, text);

    /// <summary>Appears and rises into the track.</summary>
    public void ItemRiseFun()
    {
        sprite.Enabled = true;
        sprite.FadeTo(1, FadeSeconds).OwnedBy(this);
        Object.MoveTo(Place, RiseSeconds).OwnedBy(this).Then(() =>
        {
            var used = ParkourLoadSceneData.Instance.NowUsedQuestionColor;
            text.Ink = used;
            Cube_ShuInfo?.SetTextColor(used);
        });
    }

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

    private void SetUp(int lineNum, int indexNum, Parkour_Role owner, bool isShown)
    {
        (LineNum, Index, role) = (lineNum, indexNum, owner);
        (ids[0].Name, ids[1].Name) = ($"{lineNum}", $"{indexNum}");
        text.Object.Turn = 0;
        sprite.Object.Order = -indexNum;
        sprite.Object.Visible = !IsEmptyCube;
        sprite.Enabled = isShown;
        sprite.Opacity = isShown ? 1 : 0;
        Object.At = isShown ? Place : Place - new Vector2(0, ParkourGlobalData.distanceRiseY);
    }
}
