using Stage;

namespace Zuzu;

/// <summary>
/// For whoever writes banks: shows the questions that a bank gives, their blanks, and how often a step draws each bank.
/// </summary>
public sealed class TestExpression : Component
{
    private const int Draws = 1000;

    public int bank = QuestionAttribute.DefaultBank, room, step;

    [Child("Question")] private Label question = null!;
    [Child("Answers")] private Label answers = null!;
    [Child("Choice")] private Label choice = null!;

    /// <summary>Draws a question; a number other than 0 first goes so many banks on.</summary>
    public void NextQuestion(int banksOn)
    {
        var rows = ParkourCsv_QuestionBankInfo.Instance.ConfigList;
        var row = rows[(rows.FindIndex(each => each.Qbank_id == bank) + banksOn + rows.Count) % rows.Count];
        var drawn = QuestionBank_New.Instance.GetOneQuestionOfPK(bank = row.Qbank_id);
        var shown = drawn.str_question.Select((sign, place) => drawn.list_emptyIndexs.Contains(place) ? '?' : sign);
        Print(question, $"{bank} {row.Qbank_description}:  {string.Concat(shown)}");
        Print(answers, $"{drawn.str_form}   {drawn.str_num}   ? = {string.Join(' ', drawn.list_strAns)}");
    }

    /// <summary>Draws banks by their weights; a number other than 0 first goes so many steps on, through all rooms.</summary>
    public void NextChoice(int stepsOn)
    {
        var steps = LC_RoomProgressInfo.ReadTable().GroupBy(row => row.roomID)
            .SelectMany(rows => rows.Select((_, number) => (rows.Key, number))).ToList();
        (room, step) = steps[(steps.IndexOf((room, step)) + stepsOn + steps.Count) % steps.Count];
        var (ids, weights, level) = (new List<int>(), new List<int>(), "");
        ParkourCsv_RankQuestionInfo.Instance.GetQuestionsInfoByCSV(step, room,
            LC_RoomProgressData.UsualAILevel, ids, weights, ref level);
        var drawn = Enumerable.Range(0, Draws).CountBy(_ => ids[Chance.OrAny(Chance.ByWeight(weights), ids.Count)])
            .OrderBy(each => each.Key);
        Print(choice,
            $"room {room}, step {step}, rivals {level}\n{string.Join("   ", drawn.Select(each => $"{each.Key}: {each.Value}"))}");
    }

    protected override void OnFirstFrame()
    {
        NextQuestion(0);
        NextChoice(0);
    }

    private static void Print(Label label, string text) => U.Log(label.Text = text);
}
