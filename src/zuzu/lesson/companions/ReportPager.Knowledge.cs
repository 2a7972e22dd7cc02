using SkiaSharp;
using Stage;

namespace Zuzu;

/// <content>What the lesson teaches, and which skills it trains.</content>
public sealed partial class ReportPager
{
    private const int MostSkills = 4, SkillsInRow = 2, LongestShortSkill = 2;

    /// <summary>What free lessons teach, by their ids.</summary>
    private static readonly Dictionary<int, (string First, string Second)> FreePoints = new()
    {
        [64] = ("建立平均分的概念", "会用语言和符号表达平均分"),
        [107] = ("用连加概念，融合情境", "学会2的乘法口诀"),
        [324] = ("巩固1—5的基本知识", "包括读写、组成"),
        [333] = ("会比较数量的多少", "体会一一对应的思想"),
        [336] = ("识别和比较数列规律", "发展概括和推理能力"),
        [338] = ("理解加法的合并含义", "建立部分+部分=总体的概念"),
        [605] = ("理解长短、对齐的概念", ""),
        [606] = ("理解一样多，多与少的概念", ""),
        [630] = ("理解“□=□+□”的结构", ""),
        [631] = ("理解“□+□=□+□”的结构", ""),
        [632] = ("以5为群，计数5-9", ""),
        [633] = ("9的组成和分解", ""),
    };

    /// <summary>Of the skills' tags, by their place.</summary>
    public List<SKColor> colors = [];

    [Child("content/points")] private SceneObject _tfm_points = null!;
    [Child("content/skills_1")] private SceneObject _tfm_skill_1 = null!;
    [Child("content/skills_2")] private SceneObject _tfm_skill_2 = null!;

    public string point_1 { get; private set; } = "";
    public string point_2 { get; private set; } = "";

    private static string Http_report => Http.serverUrl + "/report/report/getreport";

    public void SetPoint(string p1, string p2)
    {
        (point_1, point_2) = (p1, p2);
        foreach (var (line, text) in _tfm_points.Children.Zip([p1, p2]))
            (line.Get<Label>()!.Text, line.Visible) = (text, text != "");
    }

    /// <summary>Adds a tag for each of the first four.</summary>
    public void SetSkill(IEnumerable<string> skills)
    {
        foreach (var (place, name) in skills.Take(MostSkills).Index())
        {
            var tag = _tfm_skill_1.Children[name.Length <= LongestShortSkill ? 0 : 1]
                .Copy(place < SkillsInRow ? _tfm_skill_1 : _tfm_skill_2);
            tag.Children[0].Get<Label>()!.Text = name;
            tag.Get<Picture>()!.Ink = colors[place];
            tag.Visible = true;
        }
    }

    private static List<string> NamesIn(JsonData report, string list) =>
        [.. (report.Get(list)?.Items ?? []).Select(static entry => entry.Text("name"))];

    private void ShowFreeLesson()
    {
        var id = Lesson.Select_world.id;
        var (first, second) = FreePoints.GetValueOrDefault(id, ("锻炼孩子思维逻辑能力", ""));
        SetPoint(first, second);
        var skills = DataManager.Instance.GetSiweiInfoById(id)?.Text("siweidata") ?? "";
        SetSkill(skills.Split(',', StringSplitOptions.RemoveEmptyEntries));
    }

    private void FetchReport() => Lesson.Run(ToolKit.PostHttp(Http_report, new()
    {
        ["user_id"] = Global.userInfo.UID,
        ["book_id"] = Global.userInfo.CurrentClassId,
        ["world_num"] = Lesson.Select_world.number,
    }, reply =>
    {
        if (reply.Status != 200)
            Complain(NoNetwork);
        if (reply is not { Succeeded: true, Data: { } report })
            return;
        var points = NamesIn(report, "knowledgepoint");
        SetPoint(points.ElementAtOrDefault(0) ?? "", points.ElementAtOrDefault(1) ?? "");
        SetSkill(NamesIn(report, "siweinengli").Where(static name => name is not ("" or "#")));
    }, showTip: true));
}
