namespace Zuzu;

/// <content>The tables of the ox's quiz.</content>
public sealed partial class TableCheck
{
    private void CheckQuiz()
    {
        var levels = new Dictionary<int, int>();
        Check<OX_QuestionAttribute>("OX_PackourQuestion", row =>
        {
            var due = levels[row.QGrade] = levels.GetValueOrDefault(row.QGrade) + 1;
            return row.QLevel == due ? CheckQuizLevel(row) : $"level {due} of grade {row.QGrade} is next, not {row.QLevel}";
        });
        var kinds = Check<OX_AIInfo>("OX_AIConfig", _ => null).ConvertAll(row => $"{row.ID}");
        Check<OX_GradeSceneInfo>("OX_GradeSceneConfig", row =>
            Parts(row.AICount).Length == Parts(row.AIID).Length && Parts(row.AICount).All(IsWhole)
                ? Unknown("kind of player", Parts(row.AIID), kinds)
                : $"each kind of '{row.AIID}' needs a whole number as its count, not '{row.AICount}'");
    }

    private string? CheckQuizLevel(OX_QuestionAttribute row)
    {
        var sources = questions.Keys.Select(id => $"{id}").Concat(SpecialQuestionBank.oxPre_table.Select(id => $"s{id}"));
        var classes = row.Classes(isEasy: true, _ => true).Concat(row.Classes(isEasy: false, _ => true)).ToList();
        return Unknown("source", Parts($"{row.Easy_QId}_{row.Hard_QId}"), sources)
            ?? (classes is [] ? "a level asks nothing"
                : classes.Contains(null) ? "each class needs a source, a whole number as its count, and its seconds" : null);
    }
}
