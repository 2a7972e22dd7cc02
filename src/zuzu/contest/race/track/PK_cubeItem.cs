using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A cube of a lane. It waits unseen until its question is over. Only the child's show characters.</summary>
public sealed class PK_cubeItem : PKA_cubeItem
{
    private const int ShownFromStart = 3;
    private const double FadeSeconds = 0.09, RiseSeconds = 0.1;

    private PK_Role role = null!;
    private Vector2 place;
    private bool hasQuestion;

    /// <summary>It is a gap.</summary>
    public bool IsEmptyCube { get; private set; }

    /// <summary>The sum in columns that it carries.</summary>
    public CubeItem_shuInfo? Cube_ShuInfo { get; private set; }

    /// <summary>It lies beside a sum in columns, and is marked with it when the time has run out.</summary>
    public bool isAdjacentShuShi { get; set; }

    public Vector2 Centre => CenterPosTrans.WorldAt;

    private static PK_LoadSceneData Look => PK_LoadSceneData.Instance;

    public void InitInfo(int lineNum, int indexNum, bool _isShow, int _nowCubeLv, string _strText, PK_Role owner, bool _isEmpty,
        bool _isHideItem)
    {
        (IsEmptyCube, hasQuestion, isAdjacentShuShi) = (_isEmpty, _strText != "", false);
        Lay(lineNum, indexNum, _isShow || indexNum < ShownFromStart, _nowCubeLv, owner);
        Sprite.Object.Visible = !_isEmpty && !_isHideItem;
        if (hasQuestion && owner.IsPlayer)
            Write(_strText, Look.NowUnUsedQuestionColor);
    }

    /// <summary>Makes it the cube of a sum in columns, given with its blanks.</summary>
    public void InitShuInfo(int lineNum, int indexNum, int _nowCubeLv, string question, PK_Role owner)
    {
        hasQuestion = true;
        Lay(lineNum, indexNum, false, _nowCubeLv, owner);
        if (!owner.IsPlayer || question == "")
            return;
        NumText.Object.Visible = false;
        var card = PK_SceneMgr.Instance.ColumnSumObj;
        card.Copy(Object).Name = card.Name;
        Cube_ShuInfo = new(Object);
        Cube_ShuInfo.SetShowText(question, isNormalParkour: false);
        Cube_ShuInfo.SetTextColor(Look.NowUnUsedQuestionColor);
        Cube_ShuInfo.SetAnsTextColor(SKColors.Red);
    }

    /// <summary>Appears and rises into the lane.</summary>
    /// <param name="_isWrong">Its question was not answered in time.</param>
    public void ItemRiseFun(bool _isWrong)
    {
        if (_isWrong && (hasQuestion || isAdjacentShuShi))
            Sprite.Art = Look.GetCubeWrongSprite(role);
        Sprite.Enabled = true;
        Sprite.FadeTo(1, FadeSeconds);
        Object.MoveTo(place, RiseSeconds).Then(() =>
        {
            NumText.Ink = Look.NowUsedQuestionColor;
            Cube_ShuInfo?.SetTextColor(Look.NowUsedQuestionColor);
        });
    }

    private void Lay(int lineNum, int indexNum, bool isShown, int level, PK_Role owner)
    {
        SetUp(lineNum, indexNum, isShown);
        (role, Sprite.Art) = (owner, Look.GetCubeSprite(owner));
        place = indexNum * PK_GlobalData.intervalBetweenCubeV3 + (level - 1) * PK_GlobalData.riseCubeV3;
        Object.At = isShown ? place : place - new Vector2(0, PK_GlobalData.distanceRiseY);
    }
}
