using System.Numerics;
using Stage;

namespace Zuzu;

// The flight along the sky path: two more questions and perhaps a skill, while the race stands still.
public sealed partial class PKA_Player
{
    private const float SkyHeight = 15, durSkyTimer = 1.5f;
    private const int SkyQuestions = 2, CubesBefore = 9, CubesBehind = 2;
    private const double BlinkSeconds = 0.05;

    public bool isGoSky { get; private set; }

    /// <summary>The flights of this race so far.</summary>
    public int goSkyCount { get; private set; }

    public List<PK_skyCubeItem> list_skyCubeItem { get; } = [];

    /// <summary>Keys belong to the sky, not to the track.</summary>
    public bool HasSkyBlanks => role.dic_listSkyAnsCube.Count > 0;

    /// <summary>Stops every racer's clock and rises to a new path.</summary>
    public void GoToSky(Action? _action = null)
    {
        isGoSky = true;
        goSkyCount++;
        foreach (var racer in PKA_Race.Racers)
            racer.PauseAnsQuestion();
        Hud.SetSkillBtnState(false);
        CreateSkyPath(role.Object.WorldAt + new Vector2(0, SkyHeight));
        Travel(isUp: true).Then(() =>
        {
            Hud.SetKeyboardState(true);
            Hud.SetMaskImageState(false);
            PKA_Race.Scene.isMoveSkyPath = true;
            _action?.Invoke();
        });
    }

    /// <summary>Sinks to the track, and calls back there.</summary>
    public void DownForSky(Action landed)
    {
        PKA_Race.Scene.isMoveSkyPath = false;
        Travel(isUp: false).Then(() =>
        {
            CloseSkyPath();
            isGoSky = false;
            role.SetMaxSpeed(false);
            landed();
        });
    }

    /// <summary>Lays the path, with questions of the level above; the harder they are, the slower it passes.</summary>
    public void CreateSkyPath(Vector2 _beginV3)
    {
        CloseSkyPath();
        var level = role is PK_Role { IsWillRise: true } ? role.GameLv : role.GameLv + 1;
        for (var slot = 0; slot < SkyQuestions; slot++)
        {
            CreateSkyCube(CubesBefore, _beginV3);
            var score = 1;
            if (PK_QuestionMgr.Instance.GetOneQuestion(level, ref score) is { } question)
                CreateSkyCube(question.str_question.Length, _beginV3, question, slot, score);
        }
        CreateSkyCube(CubesBehind, _beginV3);
        CreateSkyCube(1, _beginV3, _skillid: GetSkillId());
        CreateSkyCube(1, _beginV3, _isLast: true, _isShow: false);
        role.skySpeed = level switch { < 3 => 4, 3 => 3, _ => 2 };
    }

    /// <summary>Adds cubes to the path: plain ones, or one for each character of a question.</summary>
    public void CreateSkyCube(int _length, Vector2 _beginV3, QuestionInfo? _questionInfo = null, int _qIndex = 0, int _Qscore = 0,
        bool _isLast = false, bool _isShow = true, int _skillid = 0)
    {
        var (scene, sum) = (PKA_Race.Scene, _questionInfo?.str_question ?? "");
        var isTogether = _questionInfo?.isTogetherInput == "1";
        for (var place = 0; place < _length; place++)
        {
            var cube = scene.SkyItemObj.Copy(scene.SkyItemParent).Get<PK_skyCubeItem>()!;
            var character = place < sum.Length ? $"{sum[place]}" : "";
            if (_questionInfo?.list_emptyIndexs.Contains(place) == true)
            {
                role.dic_listSkyAnsCube.TryAdd(_qIndex, []);
                role.dic_listSkyAnsCube[_qIndex].Add(new(cube, character, _Qscore, _qIndex, isTogether));
                cube.InitInfo(list_skyCubeItem.Count, false, _beginV3, CubeItem_shuInfo.Blank, character, _isLast, _skillid);
            }
            else
                cube.InitInfo(list_skyCubeItem.Count, _isShow && !_isLast, _beginV3, character, "", _isLast, _skillid);
            list_skyCubeItem.Add(cube);
        }
    }

    public void CloseSkyPath()
    {
        PKA_Race.Scene.SkyItemParent.At = Vector2.Zero;
        list_skyCubeItem.ForEach(static cube => cube.Object.Remove());
        list_skyCubeItem.Clear();
        role.dic_listSkyAnsCube.Clear();
    }

    /// <summary>The skill that lies on the path of this flight; 0 for none.</summary>
    public int GetSkillId() => goSkyCount switch
    {
        1 or 4 or 7 => PKA_SkillItem_2.Id,
        3 or 6 or 9 => PKA_SkillItem_1.Id,
        _ => 0,
    };

    /// <summary>Writes a digit into the first blank that is open, and judges it.</summary>
    public void PlayerSkyCubeInput(string _str)
    {
        if (role.dic_listSkyAnsCube.Values.FirstOrDefault(static blanks => blanks.Exists(IsOpen)) is not { } question)
            return;
        var first = question.FindIndex(IsOpen);
        if (question[first].isTogetherInput)
        {
            question.FindAll(IsOpen).ForEach(blank => blank.Text = _str);
            GetIsRightWithOtherAns_TogetherInput(question, first);
        }
        else
        {
            question[first].Text = _str;
            GetIsRightWithOtherAns(question[first]);
        }

        static bool IsOpen(PKA_SkyTextInfo blank) => blank.Text == CubeItem_shuInfo.Blank;
    }

    public void GetIsRightWithOtherAns(PKA_SkyTextInfo _skyTextInfo) => Judge([_skyTextInfo]);

    /// <summary>Judges the blanks of a question from one on, which one key has filled.</summary>
    public void GetIsRightWithOtherAns_TogetherInput(List<PKA_SkyTextInfo> _tempList, int _indexJ) => Judge(_tempList[_indexJ..]);

    /// <summary>Lets a wrong digit blink twice, and opens its blank again.</summary>
    public void OtherAnsWrongFun(PKA_SkyTextInfo _skyTextInfo, Action? _action)
    {
        var (cube, digit) = (_skyTextInfo.pk_skyCubeItem, _skyTextInfo.pk_skyCubeItem.NumText.Object);
        digit.Visible = false;
        cube.Later(BlinkSeconds, () => digit.Visible = true);
        cube.Later(2 * BlinkSeconds, () => digit.Visible = false);
        cube.Later(3 * BlinkSeconds, () => digit.Visible = true);
        cube.Later(4 * BlinkSeconds, () =>
        {
            if (_skyTextInfo.Text != _skyTextInfo.ans_Q)
                _skyTextInfo.Text = CubeItem_shuInfo.Blank;
            _action?.Invoke();
        });
    }

    /// <summary>A question scores when all its blanks are right; a wrong digit costs nothing.</summary>
    private void Judge(List<PKA_SkyTextInfo> filled)
    {
        var first = filled[0];
        if (first.Text != first.ans_Q)
        {
            Hud.SetMaskImageState(true);
            Sounds.PlayEffectClip(RunnerSound.Wrong);
            filled.ForEach(blank => OtherAnsWrongFun(blank, static () => Hud.SetMaskImageState(false)));
            return;
        }
        foreach (var blank in filled)
        {
            blank.pk_skyCubeItem.ItemShowFun(true);
            blank.isRight = true;
        }
        if (role.dic_listSkyAnsCube[first.index_Q].TrueForAll(static blank => blank.isRight))
            role.AddScore(first.q_score);
    }

    private Motion Travel(bool isUp)
    {
        Hud.SetMaskImageState(true);
        Hud.SetKeyboardState(false);
        Hud.MoveToSky(isUp, durSkyTimer);
        Sounds.PlayPkGameClip(RaceSound.Sky);
        var height = role.Object.At.Y + (isUp ? SkyHeight : -SkyHeight);
        return role.Object.MoveYTo(height, durSkyTimer).Ease(Easing.Linear).OwnedBy(role);
    }
}
