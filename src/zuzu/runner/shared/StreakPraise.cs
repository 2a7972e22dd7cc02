using Stage;

namespace Zuzu;

/// <summary>Praises right answers in a row, more warmly the more there are.</summary>
public sealed class StreakPraise : Component
{
    private const double Seconds = 1.2;
    private const int LongestStreak = 10;
    private static readonly string[] clips = ["1good", "2great", "3excellent", "4amazing", "5unbelievable"];

    [Child("")] private Puppet stars = null!;
    [Child("Words")] private SceneObject[] words = null!;

    private Motion? hiding;

    /// <summary>Shows the praise that a streak has earned in the place of the last; gives its degree from 0, if any.</summary>
    public int? Show(int streak)
    {
        hiding?.Complete();
        if (streak < LongestStreak && (streak < 2 || streak % 2 == 1))
            return null;
        var degree = Math.Min(streak, LongestStreak) / 2 - 1;
        ShowDegree(degree);
        return degree;
    }

    /// <summary>Shows the praise of a degree, from 0, in the place of the last; below 0 none.</summary>
    public void ShowDegree(int degree)
    {
        hiding?.Complete();
        if (degree < 0)
            return;
        for (var i = 0; i < words.Length; i++)
            words[i].Visible = i == degree;
        Object.Visible = true;
        stars.Play(clips[degree]);
        hiding = this.Later(Seconds, () => Object.Visible = false);
    }
}
