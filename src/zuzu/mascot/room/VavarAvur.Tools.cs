using Stage;

namespace Zuzu;

/// <content>The pages that lie over the room: balance, abacus and the gift exchange.</content>
public sealed partial class VavarAvur
{
    private const int Used = 2;
    private const int FirstQuestion = 6;
    private const string OnesRod = "SuanPanGroup/SuanPanManagerInToolkit_Ge";

    public SceneObject suanpan = null!;
    public SceneObject balancePanel = null!;

    private Button btn_suanpanBack = null!;
    private NimboSuanpan questions = null!;
    private NimboBalance nimbo_Balance = null!;

    /// <summary>Keeps the room silent and deaf below a page.</summary>
    private Motion? t;

    /// <summary>The abacus' rod of ones.</summary>
    public MathsBeadManager suanpanS { get; private set; } = null!;

    /// <summary>Its rod of tens, which counts its beads as a digit.</summary>
    public MathsBeadManager suanpanS_Shiwei { get; private set; } = null!;

    public void OnClickBalance()
    {
        OpenTool(balancePanel);
        if (User.HaveBalance == Used)
            nimbo_Balance.SecondLoad();
        else
            nimbo_Balance.FirstLoadStep1();
        User.HaveBalance = Used;
    }

    public void OnClickAbacus()
    {
        OpenTool(suanpan);
        questions.EmptyRods();
        if (User.HaveSuanpan == Used)
            questions.Restartquestion(NimboSuanpan.AnyNumber);
        else
            FirstSuanpan();
    }

    /// <summary>Tells what the beads stand for, and asks the first number.</summary>
    public void FirstSuanpan()
    {
        User.HaveSuanpan = Used;
        Engine.Start(IntroduceAbacus(), questions);
    }

    /// <summary>Opens the exchange; in reduced mode only for an adult.</summary>
    public void OnClickGift()
    {
        canClick = false;
        if (MainManager.Instance.isUpdateOver)
            OpenExchange();
        else
            VerifyPager_New.Ask(OpenExchange).Closed.Add(Release);
    }

    public bool ExchangeClose(BaseMessage msgMessage)
    {
        if (msgMessage is MessageCallBack { UiName: ExChangeUI.ClosedNotice })
            Release();
        return true;
    }

    private void BindTools()
    {
        questions = suanpan.Get<NimboSuanpan>()!;
        suanpanS = suanpan.Find<MathsBeadManager>(OnesRod)!;
        suanpanS_Shiwei = suanpanS.Object.Find<MathsBeadManager>("SuanPanManagerInToolkit_Shi")!;
        nimbo_Balance = balancePanel.All<NimboBalance>()[0];
        btn_suanpanBack = suanpan.Find<Button>("back")!;
        btn_suanpanBack.Clicked.Add(() => CloseTool(suanpan));
        balancePanel.Find<Button>("back")!.Clicked.Add(() => CloseTool(balancePanel));
    }

    private void OpenTool(SceneObject panel)
    {
        StopTalk();
        isInteraction = panel.Visible = true;
        Hold();
    }

    private void CloseTool(SceneObject panel)
    {
        isInteraction = panel.Visible = false;
        StopTalk();
        Release();
    }

    private void OpenExchange()
    {
        Hold();
        ExChangeUI.simpleShow();
    }

    private void Hold()
    {
        t?.Kill();
        canClick = false;
        t = Engine.Motions.Count(0, 100, 30, _ =>
        {
            voice.Pause();
            canClick = false;
        });
    }

    private void Release()
    {
        t?.Kill();
        canClick = true;
    }

    private IEnumerator<Wait> IntroduceAbacus()
    {
        btn_suanpanBack.Object.Visible = false;
        Pulse("UpBead/MoveGroup/0", after: 1);
        Pulse("DownBead/MoveGroup/0", after: 2);
        yield return questions.Hear(LoadAudio("这是算盘"));
        yield return questions.Hear(LoadAudio("Zuzu-你可以试试用算盘来表示数字"));
        btn_suanpanBack.Object.Visible = true;
        questions.Restartquestion(FirstQuestion);

        void Pulse(string bead, double after) => suanpanS.Find(bead)?.ScaleTo(1.2f, 0.2).Legs(4).After(after);
    }
}
