namespace Zuzu;

/// <summary>A sum that is written as one text, and what the child has typed into it. The lists have an entry a blank.</summary>
public abstract class AnswerSheet(QuestionInfo question)
{
    public const string Blank = CubeItem_shuInfo.Blank;

    private const string MarkedBlank = $"<color=#000000FF>{Blank}</color>";

    /// <summary>Where the blanks stand in the text, whose tags count too.</summary>
    public readonly List<int> list_emptyIndex = [];

    public readonly List<bool> list_InputState = [];
    public readonly List<string> list_inputText = [];

    public QuestionInfo q_info { get; } = question;

    /// <summary>The sum as it is shown.</summary>
    public string str_replace { get; set; } = "";

    /// <summary>A sum with the signs that children know, and with its blanks open.</summary>
    public static string TextOf(QuestionInfo sum) => WithDotsAndMinus(string.Concat(WithSigns(sum.str_question)
        .Select((character, place) => sum.list_emptyIndexs.Contains(place) ? MarkedBlank : $"{character}")));

    /// <summary>The signs that children know for times and divided by.</summary>
    public static string WithSigns(string sum) => sum.Replace('*', '×').Replace('/', '÷');

    /// <summary>Dots before a remainder, and a true minus.</summary>
    public static string WithDotsAndMinus(string text) => text.Replace("%", "...").Replace('-', '−');

    /// <summary>Notes every blank of a text as open.</summary>
    public void NoteBlanks(string text)
    {
        foreach (var (place, _) in text.Index().Where(static each => each.Item == Blank[0]))
        {
            list_emptyIndex.Add(place);
            list_InputState.Add(false);
            list_inputText.Add(Blank);
        }
    }

    public bool IsRightAt(int blank) => list_inputText[blank] == q_info.list_strAns[blank];

    /// <summary>Notes a character, and gives the shown text with it in its blank.</summary>
    public string Fill(int blank, string character, string shown)
    {
        (list_inputText[blank], list_InputState[blank]) = (character, character != Blank);
        var place = list_emptyIndex[blank];
        return place < shown.Length ? shown[..place] + character + shown[(place + 1)..] : shown;
    }
}
