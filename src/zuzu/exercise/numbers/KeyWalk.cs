using Stage;

namespace Zuzu;

/// <summary>A finger runs over the keypad, to show that it is there for typing.</summary>
internal static class KeyWalk
{
    private const int KeysVisited = 4;
    private const int LastStart = 5;

    /// <summary>Visits four keys in a row; each of them swells.</summary>
    public static Sequence Over(IEnumerable<SceneObject> keys, SceneObject finger)
    {
        var tour = new Sequence(finger);
        foreach (var (place, key) in keys.Take(KeysVisited).Index())
            tour.Append(finger.MoveScreenTo(key.ScreenAt, place == 0 ? 0.65 : 0.2))
                .Append(key.ScaleTo(1.2f * key.Scale.X, 0.08).Ease(Easing.InOutBack).Legs(2));
        return tour;
    }

    /// <summary>Begins at any of the keys 1 to 5, and gives the exercise back at the end.</summary>
    public static Motion Anywhere(SceneObject finger)
    {
        var hud = UIMenuControl.Instance;
        return Over(hud.Trans_NumKeyboard.Children.Skip(Engine.Luck.Next(1, LastStart + 1)), finger).Then(() =>
        {
            hud.HideFinger();
            hud.Uncover();
        });
    }
}
