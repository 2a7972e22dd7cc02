using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A sum written in columns on the card of a cube. Every row holds its units first.</summary>
public sealed class CubeItem_shuInfo
{
    /// <summary>What stands where the child has to type.</summary>
    public const string Blank = "?";

    private const float RemainderTilt = 9;

    private readonly SceneObject cube;
    private readonly Picture rule;

    public CubeItem_shuInfo(SceneObject cube)
    {
        this.cube = cube;
        Trans_ShuShi = cube.Find("ShuShi")!;
        rule = Trans_ShuShi.Find<Picture>("Tip_Line")!;
        TextMesh_Mark = Trans_ShuShi.Find<Label>("Text_Mark/Text_mark")!;
        (TextMeshs_1, TextMeshs_2, TextMeshs_3) = (Row("Text_1"), Row("Text_2"), Row("Text_3"));
    }

    public SceneObject Trans_ShuShi { get; }
    public Label TextMesh_Mark { get; }
    public Label[] TextMeshs_1 { get; }
    public Label[] TextMeshs_2 { get; }

    /// <summary>The row of the answer.</summary>
    public Label[] TextMeshs_3 { get; }

    /// <summary>How a text is written into a cell: a true minus, and for a remainder dots that follow the track.</summary>
    public static string ReplaceSpecialCharacters(string text, Label cell)
    {
        if (text.Contains('%'))
            cell.Object.Turn = RemainderTilt;
        return AnswerSheet.WithDotsAndMinus(text);
    }

    /// <summary>Lays out a sum such as 23+45=??, in the colours of the single runner or of the game around the cube.</summary>
    public void SetShowText(string question, bool isNormalParkour)
    {
        var sign = question.Contains('+') ? question.IndexOf('+') : question.IndexOf('-');
        var equals = question.IndexOf('=');
        if (sign < 0 || equals < sign)
        {
            U.LogError("竖式 解析错误！");
            return;
        }
        Write(TextMeshs_1, question[..sign]);
        TextMesh_Mark.Text = ReplaceSpecialCharacters(question[sign].ToString(), TextMesh_Mark);
        Write(TextMeshs_2, question[(sign + 1)..equals]);
        var answer = question[(equals + 1)..];
        Write(TextMeshs_3, answer);
        var colours = isNormalParkour ? ParkourLoadSceneData.Instance : cube.Above<IQuestionColours>()!;
        foreach (var cell in TextMeshs_3[..answer.Length])
            cell.Ink = cell.Text == Blank ? SKColors.Red : colours.NowUnUsedQuestionColor;
        Trans_ShuShi.Visible = true;
    }

    public void SetTextColor(SKColor colour)
    {
        foreach (var part in (Visual[])[rule, TextMesh_Mark, .. TextMeshs_1, .. TextMeshs_2, .. TextMeshs_3])
            part.Ink = colour;
    }

    public void SetAnsTextColor(SKColor colour)
    {
        foreach (var cell in TextMeshs_3)
            cell.Ink = colour;
    }

    private static void Write(Label[] row, string number)
    {
        for (var place = 0; place < number.Length; place++)
            row[place].Text = number[^(place + 1)].ToString();
    }

    private Label[] Row(string name) => [.. Trans_ShuShi.Find(name)!.Children.Select(static cell => cell.Get<Label>()!)];
}
