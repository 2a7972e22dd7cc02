using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>The card of the preliminary, and the results of its tries.</content>
public sealed partial class LC_RaceHall
{
    private const string Card = Entries + "race1Info/";
    private const string defaultResult = "<color=#8DA0ABFF>待比赛</color>";

    /// <summary>Beside the step panel.</summary>
    private const float WidthOfCard = 420;

    private static readonly (Vector2 Rule, Vector2 RankTime, Vector2 Title)
        CardBeforeStart = (new(-51, 60), new(-114, -156), new(7, 280)),
        CardFromStart = (new(-51, 174), new(-114, -28), new(7, 296));

    [Child(Entries + "race1Info")] private SceneObject race1Info = null!;
    [Child(Card + "title")] private SceneObject race1InfoTitle = null!;
    [Child(Card + "title/time")] private Label txt_race1TitleTime = null!;
    [Child(Card + "rule")] private SceneObject race1Rule = null!;
    [Child(Card + "start/Text")] private Label txt_startTime = null!;
    [Child(Card + "rank/Text")] private Label txt_rankTime = null!;
    [Child(Card + "amount/Text")] private Label txt_race1InfoAmount = null!;
    [Child(Card + "registerFinish")] private SceneObject registerFinish = null!;
    [Child(Card + "btn_race1Result")] private SceneObject btn_race1Result = null!;
    [Child(Page + "race1ResultPanel")] private SceneObject race1ResultPanel = null!;
    [Child(Page + "race1ResultPanel/Paper/Results")] private SceneObject race1ResultTxts = null!;

    private static bool IsRace1Over => Race.IsStepEnd(RacePhase.Preliminary) || Race.CanShowRace1Rank;

    public void InitRace1InfoItem()
    {
        var (start, end) = (Race.PhaseStartTime[RacePhase.Preliminary], Race.PhaseEndTime[RacePhase.Preliminary]);
        var hasStarted = Race.Now >= start;
        var ranked = $"{Race.Race1_RankTime:MM月dd日 HH:mm}";
        txt_rankTime.Object.Need<TextTimerTool>()
            .UpdateTimer_Text(ranked, Race.Race1_RankTime, ranked, Race.CanShowRace1Rank ? null : RefreshRank);
        txt_startTime.Text = $"{start:MM月dd日 HH:mm}-{end:HH:mm}";
        txt_race1TitleTime.Text = $"({start:MM.dd HH:mm}-{end:HH:mm})";
        txt_startTime.Object.Parent!.Visible = !hasStarted;
        txt_race1TitleTime.Object.Visible = hasStarted;
        (race1Rule.LocalAt, txt_rankTime.Object.Parent!.LocalAt, race1InfoTitle.LocalAt) =
            hasStarted ? CardFromStart : CardBeforeStart;
        ShowTries();
    }

    public bool OnRace1Over(BaseMessage message)
    {
        ShowTries();
        return true;
    }

    public void OnClick_Race1Result()
    {
        race1ResultPanel.Visible = true;
        foreach (var (row, line) in race1ResultTxts.Children.Index())
            line.Find<Label>("Name")!.Text = Race.IsTryUsed(row)
                ? $"{Race.Race1Result[row, 0]}分  <color=#2279D7FF>用时</color>{Race.GetRaceTimeStr(Race.Race1Result[row, 1])}"
                : defaultResult;
    }

    /// <summary>When the preliminary is over, its card takes the place of its cover.</summary>
    private void ShowTries()
    {
        registerFinish.Visible = Race.IsStepEnd(RacePhase.Preliminary);
        txt_race1InfoAmount.Object.Parent!.Visible = Race.IsStepStart(RacePhase.Preliminary);
        txt_race1InfoAmount.Text = $"已使用<color=#FFF313>{Race.Race1UseAmount}</color>次,共3次";
        if (!IsRace1Over)
        {
            PutOnRack(race1Info, 1, WidthOfCard);
            return;
        }
        PutInPanel(race1Info, signItem.RaceStep.LocalAt);
        race1Info.SiblingIndex = 0;
    }
}
