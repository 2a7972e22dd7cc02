using System.Globalization;
using Stage;

namespace Zuzu;

/// <summary>The three posters of the contest: an invitation, a result and a place.</summary>
public sealed class LC_PKShareUI : MomentsPoster<LC_PKShareUI>
{
    private const int Invitation = 0, Result = 1, Rank = 2;
    private const double SecondsToLayOut = 0.5;

    private SceneObject poster = null!;

    protected override string FileName => "Share_PK.jpg";

    public void SharePK()
    {
        Begin(Invitation);
        Write("Text_Name", Label.Literal(Global.userInfo.NameInGames));
    }

    public void SharePKResults(int score, float time)
    {
        var beaten = score >= WeeklyContest.FullMarks ? 99.9 : 100.0 * score / WeeklyContest.FullMarks;
        Begin(Result);
        Write("Text_Name", Label.Literal(Global.userInfo.NameInGames));
        Write("ImageAD/Text_Over", $"超过了<color=#28A2FFFF>{beaten.ToString("0.0", CultureInfo.InvariantCulture)}%</color>的小选手");
        WriteRace(score, time);
    }

    public void SharePKRank(int score, float time, int rank)
    {
        Begin(Rank);
        Write("Text_Rank", $"荣获第{rank}名");
        WriteRace(score, time);
    }

    public void OnComplete() => DrawAndShare(ShareTarget.Moments);

    private void Begin(int number)
    {
        poster = Choose(number, WeeklyContest.RulesAt("/activity/divazav-pkDesc"));
        this.Later(SecondsToLayOut, OnComplete);
    }

    private void WriteRace(int score, float time)
    {
        Write("Text_Game", WeeklyContest.Current?.Name ?? "口算周赛");
        Write("Text_Score", $"{score}");
        Write("Text_Time", ContestTime.Text(time));
    }

    private void Write(string path, string text) => poster.Find<Label>(path)!.Text = text;
}
