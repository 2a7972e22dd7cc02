using Stage;

namespace Zuzu;

/// <summary>The photos of a race, by the stages "2" to "7". A stage that the data lacks has none.</summary>
public static class RaceMoments
{
    public const int FirstStage = 2;

    public static readonly string[] stages = ["特训", "模拟赛", "正赛模拟", "晋级赛", "总决赛", "颁奖礼"];

    public static string NameOf(string stage) => stages[int.Parse(stage) - FirstStage];

    /// <summary>The stages that have photos.</summary>
    public static Dictionary<string, List<JsonData>> Read(JsonData jd) => Enumerable.Range(FirstStage, stages.Length)
        .Select(static stage => $"{stage}").Where(stage => jd.Get(stage) is { Count: > 0 })
        .ToDictionary(stage => stage, stage => jd[stage].Items.ToList());

    /// <summary>Shows a photo with its caption on a new card.</summary>
    /// <param name="picture">The path of the card's picture.</param>
    public static SceneObject MakeCard(SceneObject template, SceneObject list, string picture, JsonData photo)
    {
        var card = template.Copy(list);
        card.Visible = true;
        card.Find<Label>("Text")!.Text = Label.Literal(photo.Text("desc"));
        RacePicture.Load(photo.Text("image"), card, art => card.Find<Picture>(picture)!.Art = art);
        return card;
    }
}
