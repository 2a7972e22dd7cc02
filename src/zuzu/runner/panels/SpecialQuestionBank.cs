using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>
/// Shows picture puzzles, one at a time: a panel with some numbers of a sum, and boxes in which the child types the others.
/// </summary>
public sealed partial class SpecialQuestionBank : SingleFramework<SpecialQuestionBank>
{
    private const string Folder = "Prefabs/SpecialQuestionBank/", Path_kuang = Folder + "kuang";

    /// <summary>The children of a panel.</summary>
    private const int Card = 0, Countdown = 1, Numbers = 2, Signs = 3;

    private const string Letters = "abcd";
    private const float BoxScale = 15;

    /// <summary>The banks that have a panel of their own.</summary>
    public static readonly IReadOnlyList<int> template_table =
        [.. Conditions.Between(1001, 1006), .. Conditions.Between(2001, 2017),
            .. Conditions.Between(3001, 3005), 4001, 4002, 4003];

    private List<string> lastValues = [];

    /// <summary>The panel that is open, or closing.</summary>
    public SceneObject? main_Question_trans { get => field.Live(); private set; }

    /// <summary>What is typed in each box, in the order in which they are filled.</summary>
    public List<Label> input_table { get; set; } = [];

    /// <summary>What belongs in each box.</summary>
    public List<string> Answer_table { get; } = [];

    /// <summary>The values of a question's variables in the order a, b, c, d.</summary>
    public static List<string> Str_TO_Lis(string str_num)
    {
        var pairs = str_num.Split('_', StringSplitOptions.RemoveEmptyEntries);
        return [.. Letters.Take(pairs.Length).SelectMany(letter => pairs.Where(pair => pair[0] == letter))
            .Select(pair => pair[2..])];
    }

    private static SceneObject Load_fun(string pass, SceneObject parent, float scale, Vector2 place)
    {
        var copy = Library.Template(pass).Copy(parent);
        (copy.Scale, copy.At) = (new(scale), place);
        return copy;
    }

    /// <summary>Makes a panel, still of no size, with its numbers and its boxes.</summary>
    private SceneObject Build(int id, List<string> values, SceneObject target, Vector2 place)
    {
        lastValues = values;
        var panel = main_Question_trans = Load_fun(Folder + id, target, 0, place);
        ShowSeconds(times);
        Assignment_fun(values, panel.Children[Numbers]);
        foreach (var tally in panel.All<Tally>())
            tally.Show(expression => ValueOf(expression, values));
        ID_to_Input(panel.Children[Numbers], panel.Children[Signs], id);
        isShaking = false;
        input_select(input_table.FirstOrDefault());
        return panel;
    }

    private bool IsLast(List<string> values) => values.SequenceEqual(lastValues);

    /// <summary>
    /// The name of each number says how it follows from the values: "10-a", or "1a" for a number with the digits 1 and a.
    /// </summary>
    private static void Assignment_fun(List<string> values, SceneObject numbers)
    {
        foreach (var number in numbers.Children)
            number.Get<Label>()!.Text = $"{ValueOf(number.Name, values)}";
    }

    private static int ValueOf(string expression, List<string> values) =>
        Math.Abs(Arithmetic.Value(Letters.Zip(values)
            .Aggregate(expression, (text, each) => text.Replace($"{each.First}", each.Second))));

    private void ID_to_Input(SceneObject numbers, SceneObject signs, int id)
    {
        var labels = numbers.Children.Select(number => number.Get<Label>()!).ToList();
        foreach (var (sign, isPlus) in signs.Children.Zip(PlusSigns(id, labels.ConvertAll(label => int.Parse(label.Text)))))
            sign.Get<Label>()!.Text = isPlus ? "+" : "-";
        input_table.Clear();
        Answer_table.Clear();
        foreach (var label in Asked(id).Select(place => labels[place]))
        {
            U.Log($"{label.Text}答案{Answer_table.Count}");
            Answer_table.Add(label.Text);
            label.Text = "";
            input_table.Add(Load_fun(Path_kuang, label.Object, BoxScale, Vector2.Zero).Children[1].Get<Label>()!);
        }
    }

    /// <summary>Which numbers of a panel are asked for, in their order.</summary>
    private static int[] Asked(int id) => id switch
    {
        1001 or 1002 or 1005 => Chance.OneOf<int[]>([[0, 3], [1, 4], [2, 5]]),
        1003 or 1004 or 1006 => Chance.OneOf<int[]>([[0, 4], [1, 5], [2, 3]]),
        2001 or 2002 or 2003 => [2, 5],
        (>= 2004 and <= 2007) or (>= 2014 and <= 2016) => [4, 5],
        2008 or 2009 or 2017 => [3, 4, 2],
        2010 or 2013 => [3, 4],
        2011 => [4, 2],
        2012 => [3, 5, 2],
        3001 or 3002 => [2, 5, 8],
        3003 => [2],
        3004 or 3005 => [4],
        4001 or 4002 => [0, 5],
        4003 => [1, 6],
        _ => [],
    };

    /// <summary>In panels that change both numbers of a sum: whether each of them grows.</summary>
    private static bool[] PlusSigns(int id, List<int> n) => id switch
    {
        2004 => [n[0] < n[2], n[1] <= n[3]],
        2005 or 2006 => [n[0] < n[3], n[1] < n[2]],
        2007 => [n[1] < n[3], n[0] < n[2]],
        2014 or 2015 => [n[0] < n[2], n[1] < n[3]],
        _ => [],
    };
}
