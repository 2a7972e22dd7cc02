using static Zuzu.ParkourGlobalData;

namespace Zuzu;

/// <content>Draws from the banks of the run that is being played.</content>
public sealed partial class QuestionBank
{
    /// <summary>
    /// A place in the run's banks, or in those that still have unused questions, by their weights; -1 when they have none.
    /// </summary>
    public int GetQuestionIDByList(bool isCanRepeat) =>
        Chance.ByWeight(isCanRepeat ? list_questionWeights : list_unUseQuestionWeights);

    /// <summary>A question with its blanks. Without repeats none comes twice before all have come once.</summary>
    public QuestionInfo GetOneQuestion(bool isCanRepeat)
    {
        var question = !isCanRepeat && dics_unUseQuestionBank.Count > 0
            ? TakeUnused()
            : Chance.OneOf(dics_QuestionBank[list_questionIDs[Chance.OrAny(GetQuestionIDByList(isCanRepeat: true), list_questionIDs.Count)]]);
        return question.list_emptyIndexs.Count > 0 ? question : SetQuestionEmpty(question);
    }

    private QuestionInfo TakeUnused()
    {
        var place = Chance.OrAny(GetQuestionIDByList(isCanRepeat: false), list_unUseQuestionIDs.Count);
        var id = list_unUseQuestionIDs[place];
        var question = Chance.TakeFrom(dics_unUseQuestionBank[id]);
        if (dics_unUseQuestionBank[id].Count > 0)
            return question;
        dics_unUseQuestionBank.Remove(id);
        list_unUseQuestionIDs.RemoveAt(place);
        if (place < list_unUseQuestionWeights.Count)
            list_unUseQuestionWeights.RemoveAt(place);
        return question;
    }
}
