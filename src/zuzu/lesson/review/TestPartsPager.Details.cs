using System.Numerics;
using Stage;

namespace Zuzu;

/// <content>Every question, with how the first and the latest attempt answered it.</content>
public sealed partial class TestPartsPager
{
    private const int PointsShown = 2;

    // where things stand that have no neighbour
    private static readonly Vector2 PointsAlone = new(-227.77f, -6.18f), MarkAlone = new(513, -16.6f), HeadingAlone = new(957.8f, 319.8f);

    [Child("DetailPanel")] private SceneObject details = null!;
    [Child("DetailPanel/Scroll")] private ScrollArea list = null!;
    [Child("DetailPanel/ItemTemplate")] private SceneObject ItemTemplate = null!;
    [Child("DetailPanel/Text_First")] private SceneObject firstHeading = null!;
    [Child("DetailPanel/Text_Last")] private SceneObject lastHeading = null!;

    private bool isinitDP;

    public void ShowDetailPanel()
    {
        (title.Text, details.Visible, result.Visible) = ("测评结果", true, false);
        InitDetailPanel();
        list.Place = Vector2.UnitY;
    }

    /// <summary>Builds the list, once.</summary>
    public void InitDetailPanel()
    {
        if (isinitDP)
            return;
        isinitDP = true;
        var rows = chapter_review_data.ConvertAll(AddRow);
        if (rows is [.., var last])
            Write(last, "name", "");
        Write(firstHeading, "Text", Figures(results_data[0]));
        lastHeading.Visible = results_data.Count > 1;
        if (lastHeading.Visible)
            Write(lastHeading, "Text", Figures(results_data[1]));
        else
            firstHeading.At = HeadingAlone;

        static string Figures(JsonData attempt) => $"用时{TimeText(attempt.Int("time"))} 正确{Right(attempt)}题";
    }

    private static void ShowMarks(SceneObject row, List<bool> wereRight)
    {
        foreach (var (attempt, isRight) in wereRight.Take(2).Index())
        {
            var mark = row.Find($"{(isRight ? "Right" : "Error")}{attempt}")!;
            mark.Visible = true;
            if (wereRight.Count == 1)
                mark.At = MarkAlone;
        }
    }

    private SceneObject AddRow(JsonData question)
    {
        var row = ItemTemplate.Copy(list.Content);
        var points = row.Find("Text_knowledge1")!;
        List<bool> wereRight = [.. (question.Get("result")?.Items ?? []).Select(static answer => answer.ToString() == "")];
        var isKnown = wereRight is [.., true];
        Write(row, "Text_Name", question.Text("title_name"));
        Write(row, "Text_Num", question.Text("title_number"));
        Write(row, "Text_related_courses1", isKnown ? "" : "建议复习：");
        Write(row, "Text_related_courses", isKnown ? "" : question.Text("related_courses_new").Replace(",", "  "));
        if (isKnown)
            points.At = PointsAlone;
        foreach (var (place, point) in question.Text("knowledge").Split(',', '，', '、', '；').Take(PointsShown).Index())
        {
            Write(points, $"point{place}/t", point);
            points.Find($"point{place}")!.Visible = point != "";
        }
        ShowMarks(row, wereRight);
        row.Visible = true;
        return row;
    }
}
