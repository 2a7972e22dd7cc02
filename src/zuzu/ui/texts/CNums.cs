using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A number in pictures of digits that jumps when it changes. Its first child is a row of pictures.</summary>
public sealed class CNums : Component
{
    private const float JumpHeight = 50;

    /// <summary>The share of the jump after which the digits change.</summary>
    private const double ChangesAt = 0.8;

    public float jumpDis = 1;
    public float jumpTime = 1;
    public int jumpCount = 2;

    /// <summary>Gives each digit the colours below.</summary>
    public bool isSetGradient;

    public GradientDir gradientDir;
    public SKColor StartColor = SKColors.White;
    public SKColor EndColor = SKColors.White;
    public SKColor defaultColor = SKColors.White;

    private Motion? jump;
    private int shown;

    /// <summary>The pictures of "nums/" by the character that each is named after.</summary>
    public static IReadOnlyDictionary<char, Art> DicIndexMapSprite =>
        field ??= Library.List("pictures/nums/", ".png").ToDictionary(name => name[0], name => Library.Art("nums/" + name));

    /// <summary>The pictures that show a digit, from the left.</summary>
    public Picture[] arrOnItems => Slots[..shown];

    public Picture[] arrOffItems => Slots[shown..];

    private SceneObject Row => Object.Children[0];

    private Picture[] Slots => [.. Row.Children.Select(slot => slot.Get<Picture>()).OfType<Picture>()];

    public void ChangedNum(int NewValue)
    {
        jump?.Complete();
        jump = Row.JumpTo(Row.At + new Vector2(0, jumpDis), JumpHeight, jumpCount, jumpTime)
            .Then(() => Row.LocalAt = default).OwnedBy(this);
        Engine.Motions.Call(ChangesAt * jumpTime, () => Show(NewValue.ToString(CultureInfo.InvariantCulture)))
            .OnRealTime(false).OwnedBy(this);
    }

    protected override void OnCreated() => Show("");

    private void Show(string digits)
    {
        while (Slots.Length < digits.Length)
            AddSlot();
        shown = digits.Length;
        foreach (var (place, slot) in Slots.Index())
        {
            slot.Object.Visible = place < shown;
            if (place < shown)
                Fill(slot, digits[place]);
        }
    }

    /// <summary>It stands right of the last one, unless a layout puts it elsewhere.</summary>
    private void AddSlot()
    {
        var slots = Slots;
        var last = slots[^1].Object;
        last.Copy(Row).At += slots is [.., var before, _] ? last.At - before.Object.At : last.Extent with { Y = 0 };
    }

    private void Fill(Picture slot, char digit)
    {
        slot.Art = DicIndexMapSprite[digit];
        if (isSetGradient)
            slot.Object.Need<C_Gradient>().SetBaseInfo(StartColor, EndColor, gradientDir);
    }
}
