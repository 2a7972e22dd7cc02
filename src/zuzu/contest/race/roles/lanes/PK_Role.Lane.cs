using Stage;
using static Zuzu.PK_GlobalData;

namespace Zuzu;

// The lane that a racer lays before itself: a cube for each character of a question, and a stretch behind it.
public abstract partial class PK_Role
{
    private const double WaveSeconds = 0.08;
    private const float SeenAroundView = 15;
    private const int FramesBetweenLooks = 10;

    private int lane;
    private int questionBegin;

    /// <summary>It only grows.</summary>
    public List<PK_cubeItem> List_cubeItem { get; } = [];

    /// <summary>The blanks of its question, from left to right.</summary>
    public List<Label> List_AnsText { get; } = [];

    /// <summary>The number of the next cube.</summary>
    public int PathIndex => List_cubeItem.Count;

    /// <summary>How long a question is on a lane.</summary>
    public static int CubesOf(QuestionInfo question) =>
        question.isShuShi == "1" ? ShuShiUseCubeItemCount : question.str_question.Length + 1;

    /// <summary>Lays cubes: plain ones, those of a question, or those of a stretch that may have a gap.</summary>
    public void CreatePath(int length, bool show = false, QuestionInfo? questionInfo = null, PathItemInfo? pathItemInfo = null,
        bool isHideItem = false)
    {
        if (questionInfo != null)
            List_AnsText.Clear();
        var characters = questionInfo == null ? "" : WithBlanks(questionInfo);
        var stretch = new PathItemInfo(pathItemInfo?.isEmpty ?? false, length);
        for (var place = 0; place < length; place++)
        {
            var (cube, text) = (NewCube(), place < characters.Length ? $"{characters[place]}" : "");
            cube.InitInfo(lane, PathIndex, show, GameLv, text, this, stretch.IsGapAt(place), isHideItem);
            if (text == CubeItem_shuInfo.Blank)
                List_AnsText.Add(cube.NumText);
            List_cubeItem.Add(cube);
        }
    }

    /// <summary>Lays a sum in columns, on the second of its cubes.</summary>
    public void CreateShuPath(QuestionInfo questionInfo)
    {
        List_AnsText.Clear();
        CreatePath(1);
        var cube = NewCube();
        cube.InitShuInfo(lane, PathIndex, GameLv, WithBlanks(questionInfo), this);
        if (cube.Cube_ShuInfo is { } columns)
            List_AnsText.AddRange(columns.TextMeshs_3.Where(static cell => cell.Text == CubeItem_shuInfo.Blank).Reverse());
        List_cubeItem.Add(cube);
        CreatePath(ShuShiUseCubeItemCount - 2);
    }

    /// <summary>Takes the next question, and lays it with the stretch behind it.</summary>
    public void CreateNextPath(bool isTimeDown)
    {
        TakeQuestion();
        var question = NowOnePkQuestionInfo.qinfo;
        questionBegin = PathIndex;
        if (question.isShuShi == "1")
            CreateShuPath(question);
        else
            CreatePath(CubesOf(question), questionInfo: question);
        if (isTimeDown)
            BeginTimeDown();
        if (list_pathItemInfos.ElementAtOrDefault(QuestionCount - 1) is { } stretch)
            CreatePath(stretch.itemCount, pathItemInfo: stretch);
    }

    /// <summary>The cubes of the first and the last character of its question.</summary>
    public void GetNowQuestionBeginIndex(out int beginIndex, out int endIndex) =>
        (beginIndex, endIndex) = (questionBegin, questionBegin + NowOnePkQuestionInfo.qinfo.str_question.Length - 1);

    /// <summary>Raises all cubes beyond the target, in a wave that runs ahead of the racer.</summary>
    public void CubeItemRise(bool isWrong)
    {
        if (isWrong && NowOnePkQuestionInfo.qinfo.isShuShi == "1")
            SetCubeWhenShuShi();
        foreach (var cube in List_cubeItem.Skip(RoleTarCubeIndex + 1))
            this.Later((cube.Index + 1 - RoleTarCubeIndex) * WaveSeconds, () => cube.ItemRiseFun(isWrong));
    }

    /// <summary>Marks the cubes on both sides of the next sum in columns.</summary>
    public void SetCubeWhenShuShi()
    {
        if (List_cubeItem.FindIndex(RoleTarCubeIndex, static cube => cube.Cube_ShuInfo != null) is not (> 0 and var place))
            return;
        List_cubeItem[place - 1].isAdjacentShuShi = true;
        List_cubeItem.ElementAtOrDefault(place + 1)?.isAdjacentShuShi = true;
    }

    /// <summary>Cubes far from the view are hidden, so that a long lane costs no more than a short one.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Clock.Frame % FramesBetweenLooks != lane)
            return;
        var scene = PK_SceneMgr.Instance;
        var view = scene.Camera2D.Object.At.X - scene.List_paths[lane].At.X;
        foreach (var cube in List_cubeItem)
            cube.Object.Visible = Math.Abs(cube.Object.At.X - view) < SeenAroundView;
    }

    private static string WithBlanks(QuestionInfo question) => string.Concat(question.str_question.Select((character, place) =>
        question.list_emptyIndexs.Contains(place) ? CubeItem_shuInfo.Blank : $"{character}"));

    private PK_cubeItem NewCube()
    {
        var scene = PK_SceneMgr.Instance;
        return (IsPlayer ? scene.PlayerItemObj : scene.OtherItemObj).Copy(scene.List_paths[lane]).Get<PK_cubeItem>()!;
    }
}
