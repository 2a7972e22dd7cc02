using System.Numerics;
using Stage;

namespace Zuzu;

/// <summary>How pages borrow a figure, with or without a hall in their scene.</summary>
internal static class Figures
{
    /// <summary>There is one for each character.</summary>
    private const int Shirts = 5;

    /// <summary>The child, on seat 0, wears its character's shirt, and each rival another.</summary>
    public static string ShirtOf(int character, int seat) => $"shirt{(character + seat) % Shirts + 1}";

    /// <summary>A figure with its feet at the origin of a holder, which also gives it its size.</summary>
    public static LC_Character Stand(SceneObject holder, int character, Sex_Type sex, string clip = "idle")
    {
        var figure = LC_CharacterFactory.Instance.Get(character, sex, clip);
        figure.Object.PutUnder(holder);
        (figure.Object.At, figure.Object.Scale) = (Vector2.Zero, Vector2.One);
        return figure;
    }

    /// <summary>A player's figure, in the clothes of its seat.</summary>
    public static LC_Character Stand(SceneObject holder, LC_PlayerInfo player, string clip = "idle")
    {
        var figure = Stand(holder, player.character, player.sex, clip);
        foreach (var puppet in figure.Object.All<Puppet>())
            puppet.Clothes = player.clothes;
        return figure;
    }

    public static void GiveBack(ref LC_Character? figure)
    {
        if (figure.Live() is { } borrowed)
            LC_CharacterFactory.Instance.Reclaim(borrowed);
        figure = null;
    }
}
