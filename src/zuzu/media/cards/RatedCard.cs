using Stage;

namespace Zuzu;

/// <summary>A card that says how well a lesson went, and what it trains.</summary>
public abstract class RatedCard<T> : ShareCard<T> where T : RatedCard<T>
{
    /// <summary>The shares of a lesson's points from which each better badge is earned, and each star.</summary>
    private static readonly double[] Badges = [0.7, 0.85, 0.95], Stars = [0.35, 0.65, 0.85];

    [Child("RawImage_Qr")] protected Picture RawImage_Qr = null!;
    [Child("Text_Day")] protected Label Text_Day = null!;
    [Child("Abilities")] private SceneObject abilities = null!;

    protected static string DaysOfStudy => $"累计学习<color=#FF8209>{Global.GetUserCreateDays()}</color>天, 满满的收获";

    /// <summary>As many as the card has room for.</summary>
    protected void ShowAbilities(IEnumerable<string> names)
    {
        foreach (var (index, tag) in abilities.Children.Index())
        {
            var name = names.ElementAtOrDefault(index) ?? "";
            tag.Find<Label>($"Text_P{index}")!.Text = name;
            tag.Visible = name != "";
        }
    }

    protected void Rate(World lesson) => Rate(lesson.LevelScoreCountTotal(), lesson.LevelScoreTargetCountTotal());

    /// <summary>No points out of none give no stars at all, not even empty ones.</summary>
    protected void Rate(int score, int target)
    {
        var share = (double)score / target;
        var badge = HomeCourseDataManger.Instance.EndsWithAward
            ? new AwardGrade((float)share, IsChallenge: false).Level - 1
            : Badges.Count(least => share >= least);
        for (var each = 0; each <= Badges.Length; each++)
            Find($"Image_Leve{each}")!.Visible = each == badge;
        Find("Image_star0_1")!.Visible = share >= 0;
        foreach (var (index, least) in Stars.Index())
        {
            Find($"Image_star{index + 1}_1")!.Visible = share >= least;
            Find($"Image_star{index + 1}_2")!.Visible = share >= 0 && share < least;
        }
    }
}
