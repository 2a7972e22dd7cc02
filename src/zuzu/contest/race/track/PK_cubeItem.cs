namespace Zuzu;

/// <summary>A cube of a lane. Only the child's show characters.</summary>
public sealed class PK_cubeItem : RisingCube
{
    private PK_Role role = null!;
    private bool hasQuestion;

    /// <summary>It lies beside a sum in columns, and is marked with it when the time has run out.</summary>
    public bool isAdjacentShuShi { get; set; }

    protected override IQuestionColours Colours => Look;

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
        Lay(lineNum, indexNum, isShown: false, _nowCubeLv, owner);
        if (!owner.IsPlayer || question == "")
            return;
        var card = PK_SceneMgr.Instance.ColumnSumObj;
        card.Copy(Object).Name = card.Name;
        WriteColumns(question, isNormalParkour: false);
    }

    /// <summary>Appears and rises into the lane.</summary>
    /// <param name="_isWrong">Its question was not answered in time.</param>
    public void ItemRiseFun(bool _isWrong)
    {
        if (_isWrong && (hasQuestion || isAdjacentShuShi))
            Sprite.Art = Look.GetCubeWrongSprite(role);
        Rise();
    }

    private void Lay(int lineNum, int indexNum, bool isShown, int level, PK_Role owner)
    {
        SetUp(lineNum, indexNum, isShown);
        (role, Sprite.Art) = (owner, Look.GetCubeSprite(owner));
        var place = indexNum * PK_GlobalData.intervalBetweenCubeV3 + (level - 1) * PK_GlobalData.riseCubeV3;
        Put(place, below: isShown ? 0 : PK_GlobalData.distanceRiseY);
    }
}
