using Stage;

namespace Zuzu;

/// <summary>
/// For the gallery: leafs through the picture puzzles, first as in a race and then as in a quiz, and lets them be solved.
/// </summary>
public sealed class PanelGallery : Component, IPanelHud
{
    public Clip? wrong, right;

    [Child("Race")] private SceneObject race = null!;
    [Child("Quiz")] private SceneObject quiz = null!;
    [Child("Title")] private Label title = null!;
    [Child("Keys")] private Group keys = null!;
    [Child("")] private SoundSource sounds = null!;

    private int page;

    private static SpecialQuestionBank Panels => SpecialQuestionBank.Instance;
    private static int RacePages => SpecialQuestionBank.template_table.Count;
    private static int Pages => RacePages + SpecialQuestionBank.oxPre_table.Count;
    private bool IsQuiz => page >= RacePages;

    public void Type(string digit)
    {
        if (IsQuiz)
            Panels.OnInputClick_OX(digit, () => Turn(1));
        else
            Panels.OnInputClick(digit);
    }

    public void Delete() => Panels.OnInput_delete_Click();

    /// <summary>Goes so many pages on, or back.</summary>
    public void Turn(int by)
    {
        page = (page + by + Pages) % Pages;
        Panels.Drop();
        Show();
    }

    public void SetMaskImageState(bool state) => keys.TakesHits = !state;

    public void PlayEffectClip(int index) => sounds.PlayOnce((index == 1 ? wrong : right)!);

    protected override void OnFirstFrame() => Show();

    private void Show()
    {
        quiz.Visible = IsQuiz;
        var id = IsQuiz ? int.Parse(SpecialQuestionBank.oxPre_table[page - RacePages]) : SpecialQuestionBank.template_table[page];
        title.Text = IsQuiz ? $"Quiz {id}" : $"Panel {id}";
        if (IsQuiz)
            Panels.New_main_fun(quiz.Children[0], $"{id}");
        else
            Panels.Open(id, QuestionBank_New.Instance.GetOneQuestionByQID(BankFor(id)), race, () => Turn(1), 1);
    }

    /// <summary>A bank for whose sums a panel is true; mostly its own.</summary>
    public static int BankFor(int panel) => panel switch
    {
        2004 or 2005 or 2007 => 2010,
        2006 => 2008,
        >= 2014 and <= 2017 => 2011,
        _ => panel,
    };
}
