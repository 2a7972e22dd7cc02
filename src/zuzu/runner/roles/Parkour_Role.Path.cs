using Stage;

namespace Zuzu;

// The racer's own row of cubes, which is made one question ahead of it.
public abstract partial class Parkour_Role
{
    private const double RiseInterval = 0.08;

    /// <summary>More than half of the widest screen.</summary>
    private const float SeenAroundView = 14;

    /// <summary>More than half of what the close-up of a skill shows.</summary>
    private const float SeenAroundRacer = 7;

    /// <summary>The first cube of each question so far.</summary>
    private readonly List<int> list_questionCubeIndex = [];

    public List<Parkour_cubeItem> List_cubeItem { get; set; } = [];

    /// <summary>How many cubes there are.</summary>
    public int PathIndex => List_cubeItem.Count;

    /// <summary>The cells of its question that are to be typed, from the left.</summary>
    public List<Label> list_AnsText { get; } = [];

    /// <summary>How many cubes a question takes.</summary>
    public static int CubesOf(QuestionInfo question) =>
        question.isShuShi == "1" ? ParkourGlobalData.ShuShiUseCubeItemCount : question.str_question.Length + 1;

    /// <summary>Shows the next question, and makes the stretch behind it.</summary>
    public void CreateNextPath()
    {
        NowQuestionInfo = ParkourGlobalData.list_questions[QuestionCount++];
        list_questionCubeIndex.Add(PathIndex);
        CheckSpecialReplaceNormal();
        if (NowQuestionInfo.isShuShi == "1")
            CreateShuPath(NowQuestionInfo);
        else
            CreatePath(CubesOf(NowQuestionInfo), show: false, NowQuestionInfo, null);
        if (ParkourGlobalData.list_pathItemInfos.ElementAtOrDefault(QuestionCount - 1) is { } stretch)
            CreatePath(stretch.itemCount, show: false, null, stretch);
    }

    /// <summary>Adds cubes; a question gives them characters, a stretch gaps.</summary>
    public void CreatePath(int length, bool show, QuestionInfo? questionInfo, PathItemInfo? pathItemInfo)
    {
        if (questionInfo != null)
            list_AnsText.Clear();
        var written = questionInfo == null ? "" : WithBlanks(questionInfo);
        for (var place = 0; place < length; place++)
        {
            var character = place < written.Length ? written[place].ToString() : null;
            var cube = MakeCube();
            cube.InitInfo(pathNum, PathIndex, show, character, this, pathItemInfo?.IsGapAt(place) ?? false);
            if (character == CubeItem_shuInfo.Blank)
                list_AnsText.Add(cube.NumText);
            List_cubeItem.Add(cube);
        }
    }

    /// <summary>Adds the cubes of a column sum: the second one carries it.</summary>
    public void CreateShuPath(QuestionInfo questionInfo)
    {
        list_AnsText.Clear();
        CreatePath(1, show: false, null, null);
        var cube = MakeCube();
        cube.InitShuInfo(pathNum, PathIndex, WithBlanks(questionInfo), this);
        list_AnsText.AddRange(Enumerable.Reverse(cube.Cube_ShuInfo?.TextMeshs_3 ?? []));
        List_cubeItem.Add(cube);
        CreatePath(ParkourGlobalData.ShuShiUseCubeItemCount - 2, show: false, null, null);
    }

    /// <summary>Raises the cubes behind the target, one after another.</summary>
    public void CubeItemRise()
    {
        foreach (var cube in List_cubeItem.Skip(RoleTarCubeIndex + 1))
            cube.Later((cube.Index + 1 - RoleTarCubeIndex) * RiseInterval, cube.ItemRiseFun);
    }

    /// <summary>Sends it back, so that it has so many questions less behind it, counting the one that it is at.</summary>
    public virtual void Retreat2Tar(int questions)
    {
        var kept = Math.Max(0, QuestionCount - questions);
        var firstGone = list_questionCubeIndex[kept];
        foreach (var cube in List_cubeItem.Skip(firstGone))
            cube.Object.RemoveNow();
        List_cubeItem.RemoveRange(firstGone, PathIndex - firstGone);
        list_questionCubeIndex.RemoveRange(kept, list_questionCubeIndex.Count - kept);
        (QuestionCount, IsCompleteAllQuestion) = (kept, false);
        SetRoleTransPos(firstGone - 1);
        CreateNextPath();
    }

    /// <summary>The first and the last cube of the characters of its question.</summary>
    public void GetNowQuestionBeginIndex(ref int beginIndex, ref int endIndex)
    {
        beginIndex = list_questionCubeIndex[QuestionCount - 1];
        endIndex = beginIndex + NowQuestionInfo.str_question.Length - 1;
        U.Log($"{beginIndex}___be__{endIndex}");
    }

    private static string WithBlanks(QuestionInfo question) => string.Concat(question.str_question
        .Select((sign, place) => question.list_emptyIndexs.Contains(place) ? CubeItem_shuInfo.Blank[0] : sign));

    private Parkour_cubeItem MakeCube()
    {
        var scene = Parkour_SceneManager.Instance;
        return (IsPlayer ? scene.PlayerItemObj : scene.OtherItemObj).Copy(scene.List_paths[pathNum]).Get<Parkour_cubeItem>()!;
    }

    /// <summary>A path grows to hundreds of cubes; only those that may be seen cost anything.</summary>
    private void HideFarCubes()
    {
        var scene = Parkour_SceneManager.Instance;
        var pathStart = scene.List_paths[pathNum].At.X;
        var (view, own) = (scene.Camera2D.At.X - pathStart, Object.At.X - pathStart);
        foreach (var cube in List_cubeItem)
        {
            var x = cube.Object.At.X;
            cube.Object.Visible = Math.Abs(x - view) < SeenAroundView || Math.Abs(x - own) < SeenAroundRacer;
        }
    }
}
