using Stage;

namespace Zuzu;

/// <summary>The parts of a lesson side by side, each with its kind, its name, and a badge while something is left to do in it.</summary>
internal static class PartRow
{
    private static readonly string[] Exercises = ["知识巩固", "巩固练习", "进阶练习"];

    /// <summary>Moves the buttons of the lesson into the middle of a row and labels them.</summary>
    /// <param name="row">Where they go.</param>
    /// <param name="spacer">Stands between two of them.</param>
    /// <param name="challenge">What a challenge is called here.</param>
    public static void Fill(Row row, SceneObject spacer, string challenge)
    {
        var exercises = 0;
        foreach (var (i, button) in MainPartsControl.Instance.list_levelButton.Index())
        {
            var part = (CustomLevel)button.GameItem!;
            button.Object.Visible = part.belongToScollViewIndex != BelongToScollView.Summary || Global.IsGm();
            if (i > 0 && button.Object.Visible)
                spacer.Copy(row.Object).Visible = true;
            button.Object.PutUnder(row.Object);
            ShowBadge(button, part);
            var isStory = i == 0 || part.scoretarget < 1;
            button.Object.Find<Label>("TypeText")!.Text = part.ismonster ? challenge : isStory ? "知识引导" : Exercises[Math.Min(exercises++, Exercises.Length - 1)];
            button.Object.Find<Label>("ContentText")!.Text = part.scoretarget != 0 ? part.levelname : "";
        }
        row.Left += Math.Max(0, row.Object.Parent!.Extent.X - row.Needs!.Value.X) / 2;
    }

    /// <summary>Not watched yet, or watched and not solved.</summary>
    private static void ShowBadge(LevelButton button, CustomLevel part)
    {
        var badge = part.scoretarget < 1 ? part.Watched ? "" : "Image_NotW"
            : part.HighScore > 0 ? ""
            : part.Watched ? "Image_NotO" : "Image_NotW";
        foreach (var each in new[] { "Image_New", "Image_Update", "Image_NotW", "Image_NotO" })
            button.Find(each)!.Visible = each == badge;
    }
}
