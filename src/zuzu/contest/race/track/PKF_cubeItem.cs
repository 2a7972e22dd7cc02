using Stage;

namespace Zuzu;

/// <summary>A platform of the final, with the envelope that holds up its question and leads to the next.</summary>
public sealed class PKF_cubeItem : Component
{
    private const string EndPicture = "3";
    private const double EnterSeconds = 0.7;

    [Child("ID/Index")] private SceneObject id = null!;
    [Child("Goal")] private SceneObject goal = null!;
    [Child("RedEnvelope")] private SceneObject envelope = null!;
    [Child("RedEnvelope/EnterEffect")] private SceneObject enterEffect = null!;
    [Child("RedEnvelope/Hand/Time")] private Label time = null!;
    [Child("RedEnvelope/Card/QA_Text")] private Label question = null!;
    [Child("BeginRunPos")] private SceneObject[] begins = null!;
    [Child("JumpRunPos")] private SceneObject[] jumps = null!;
    [Child("EndRunPos")] private SceneObject[] ends = null!;

    public int Index { get; private set; }

    /// <summary>It is the last, and has no question.</summary>
    public bool IsEndCube { get; private set; }

    public PK_OneQuestionInfo? pk_oneQue { get; private set; }
    public SceneObject RedEnvelopeTrans => envelope;
    public SceneObject EnterEffectTrans => enterEffect;
    public Label TextMesh_Time => time;
    public Label TextMesh_Question => question;

    /// <summary>Where the racers of each row land.</summary>
    public IReadOnlyList<SceneObject> list_BeginPos => begins;

    /// <summary>Where the racers of each row take off.</summary>
    public IReadOnlyList<SceneObject> list_JumpPos => jumps;

    /// <summary>Where the racer of each seat stands to answer.</summary>
    public IReadOnlyList<SceneObject> list_EndPos => ends;

    public void InitInfo(int indexNum, bool _isEnd)
    {
        (Index, IsEndCube, id.Name) = (indexNum, _isEnd, $"{indexNum}");
        pk_oneQue = _isEnd ? null : PKA_GlobalData.list_questions[indexNum];
        (Find($"Sprites/{pk_oneQue?.level}") ?? Find($"Sprites/{EndPicture}"))!.Visible = true;
        (envelope.Visible, goal.Visible) = (!_isEnd, _isEnd);
        Object.At = indexNum * PKF_GlobalData.intervalBetweenCubeV3;
    }

    public void SetAnsTime(string text)
    {
        if (!IsEndCube)
            time.Text = text;
    }

    public void SetQuestionStr(string text)
    {
        if (!IsEndCube)
            question.Text = text;
    }

    public string GetQuestionStr() => IsEndCube ? "" : question.Text;

    /// <summary>A racer has dived into the envelope.</summary>
    public void ShowEnterEffect()
    {
        if (!IsEndCube && !enterEffect.Visible)
            this.ShowFor(enterEffect, EnterSeconds);
    }
}
