using Stage;

namespace Zuzu;

/// <summary>The big emblem of a rank: a figure whose first child holds three stars and whose second is a badge.</summary>
public sealed class LC_LevelIcon : Component
{
    private const int TopBigLevel = 4;
    private const float StarsY = -145;
    private static readonly float[] OneStar = [7], TwoStars = [-100, 110], ThreeStars = [-124, 7, 139];

    /// <summary>Girls and boys have the same emblems.</summary>
    public void Init(int level, int stars, Sex_Type sex)
    {
        var bigLevel = LC_LevelManager.Instance.RowOf(level).big_level;
        var places = bigLevel switch { 0 => TwoStars, TopBigLevel => OneStar, _ => ThreeStars };
        foreach (var (number, star) in Object.Children[0].Children.Index())
        {
            star.Visible = number < places.Length;
            if (star.Visible)
                star.At = new(places[number], StarsY);
            star.Get<Puppet>()!.Play(number < stars ? "xing" : "kong");
        }
        Get<Puppet>()!.Play($"idle{bigLevel}", loop: true);
        var badge = Object.Children[1].Get<LC_LevelItem>()!;
        badge.SetLevel(level, -1);
        if (bigLevel == TopBigLevel)
            badge.SetKingStar(stars);
    }
}
