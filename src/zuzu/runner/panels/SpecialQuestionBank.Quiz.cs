using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>A panel in a quiz: it makes up its own sum, and the quiz judges and removes it.</content>
public sealed partial class SpecialQuestionBank
{
    /// <summary>The size of most panels in a quiz.</summary>
    public const float QuizScale = 0.23f;

    private const float WideQuizScale = 0.16f;
    private const double QuizOpening = 0.2;

    /// <summary>The panels that a quiz may ask for.</summary>
    public static readonly IReadOnlyList<string> oxPre_table = ["2008", "2009", "2010", "2012", "2013", "2017"];

    /// <summary>All sums across ten whose first number is the greater; the second list begins at 7.</summary>
    private static readonly (int A, int B)[] list2008_new = [.. AcrossTen(from: 6)], list2010_new = [.. AcrossTen(from: 7)];

    /// <summary>Those that have not been asked yet.</summary>
    private readonly List<(int A, int B)> list2008 = [.. list2008_new], list2010 = [.. list2010_new];

    /// <summary>The size of the last panel of a quiz.</summary>
    public Vector2 tempOXScale { get; private set; }

    public override void Init() => U.Log("2008_2010_入表");

    /// <summary>Opens a panel without its card and its countdown; null for one that a quiz may not ask for.</summary>
    public SceneObject? New_main_fun(SceneObject Target, string ID)
    {
        if (!oxPre_table.Contains(ID))
        {
            U.Log("ID 传错了吧老哥？？");
            return null;
        }
        var panel = Build(int.Parse(ID), Chance.NotAgain(() => MakeUpValues(ID), IsLast), Target, Vector2.Zero);
        panel.Children[Card].Visible = panel.Children[Countdown].Visible = false;
        tempOXScale = new(ID is "2010" or "2013" ? WideQuizScale : QuizScale);
        panel.ScaleTo(tempOXScale, QuizOpening).Ease(Easing.OutBack).OwnedBy(this).Then(() => panel.Turn = 0);
        return panel;
    }

    private List<string> MakeUpValues(string id) => id switch
    {
        "2008" => Mage_list_2008(),
        "2009" => Mage_list_2009(),
        "2010" => Mage_list_2010(),
        "2012" => Mage_list_2012(),
        "2013" => Mage_list_2013(),
        _ => Mage_list_2017(),
    };

    private List<string> Mage_list_2008() => UnusedFirst(list2008, list2008_new);

    private static List<string> Mage_list_2009() => Carrying(ToolKit.Random(6, 10), ToolKit.Random(6, 10));

    private List<string> Mage_list_2010() => UnusedFirst(list2010, list2010_new);

    private static List<string> Mage_list_2012() => TakingAway(ToolKit.Random(2, 10));

    private static List<string> Mage_list_2013() => TakingAway(ToolKit.Random(6, 10));

    private static List<string> Mage_list_2017()
    {
        var ones = ToolKit.Random(1, 9);
        return Borrowing(ones, ToolKit.Random(ones + 1, 10));
    }

    private static List<string> Mage_list_main(int a, int b, int c)
    {
        U.Log($"特殊2017题库生成--{a} {b} {c}");
        return [$"{a}", $"{b}", $"{c}"];
    }

    private static IEnumerable<(int, int)> AcrossTen(int from) =>
        Conditions.Between(from, 9).SelectMany(a => Conditions.Between(11 - a, a - 1).Select(b => (a, b)));

    private static List<string> UnusedFirst(List<(int A, int B)> unused, (int A, int B)[] all)
    {
        var (a, b) = unused.Count > 0 ? Chance.TakeFrom(unused) : Chance.OneOf(all);
        return Carrying(a, b);
    }

    /// <summary>a + b = 1c</summary>
    private static List<string> Carrying(int a, int b) => Mage_list_main(a, b, a + b - 10);

    /// <summary>1a - b = c</summary>
    private static List<string> Borrowing(int a, int b) => Mage_list_main(a, b, 10 + a - b);

    private static List<string> TakingAway(int b) => Borrowing(ToolKit.Random(1, b), b);
}
