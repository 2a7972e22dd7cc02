using System.Globalization;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>One column of a wheel for a date of birth. It has no end; what stands on the band beside it is chosen.</summary>
public sealed class DateControl : Component
{
    private const int FirstYear = 2004, LastYear = 2018;

    /// <summary>An item that is nearer to the band is on it.</summary>
    private const float OnTheBand = 15;

    /// <summary>What is chosen, on whichever wheel; 0 until one was shown.</summary>
    public static int _year, _month, _day;

    public ItemType _itemtype;

    /// <summary>How much an item shrinks and fades, by its distance from the band as a share of the column's height.</summary>
    public ValueCurve? curve_scale, curve_color;

    public SKColor itemColor_hig = SKColors.White;

    [Child("Content")] private Column conentRect = null!;
    [Child("Content/Text")] private Label pattern = null!;

    private readonly List<Label> textList = [];
    private float itemHeight;
    private float oldDragPos;

    public enum ItemType
    {
        _year,
        _month,
        _day,
    }

    private SceneObject Content => conentRect.Object;

    /// <summary>The chosen date, as in 2015-3-7; a day that the month lacks counts as its last.</summary>
    public static string GetDateInfo() =>
        $"{_year}-{_month}-{(_year > 0 && _month > 0 ? Math.Min(_day, DateTime.DaysInMonth(_year, _month)) : _day)}";

    protected override void OnFirstFrame()
    {
        var (first, last) = _itemtype switch
        {
            ItemType._year => (FirstYear, LastYear),
            ItemType._month => (1, 12),
            _ => (1, 31),
        };
        for (var number = first; number <= last; number++)
            AddItem(number.ToString(CultureInfo.InvariantCulture));
        itemHeight = pattern.Object.Extent.Y + conentRect.Spacing.Y / 2;
        pattern.Object.RemoveNow();
        Content.At = Content.At with { Y = textList.Count % 2 == 0 ? (itemHeight + 5) / 2 : 0 };
        ItemList();
    }

    protected override void OnShown() => ItemList();

    protected override void OnPointerBeginDrag(Pointer pointer) => oldDragPos = pointer.At.Y;

    protected override void OnPointerDrag(Pointer pointer) => Follow(pointer);

    protected override void OnPointerEndDrag(Pointer pointer) => Follow(pointer);

    private void AddItem(string number)
    {
        var item = pattern.Object.Copy(Content).Get<Label>()!;
        item.Text = item.Object.Name = number;
        textList.Add(item);
    }

    /// <summary>Takes one step at most: the item that leaves at one end comes in at the other.</summary>
    private void Follow(Pointer pointer)
    {
        var way = pointer.At.Y - oldDragPos;
        if (MathF.Abs(way) < itemHeight)
            return;
        oldDragPos += MathF.CopySign(itemHeight, way);
        if (way > 0)
            Content.Children[0].SiblingIndex = textList.Count;
        else
            Content.Children[^1].SiblingIndex = 0;
        ItemList();
    }

    private void ItemList()
    {
        conentRect.Arrange();
        var band = Object.Parent!.Find("HighlightTarget")
            ?? throw new InvalidOperationException($"'{Object}' has no HighlightTarget beside it");
        foreach (var item in textList)
            Style(item, MathF.Abs(item.Object.WorldAt.Y - band.WorldAt.Y));
    }

    private void Style(Label item, float distance)
    {
        var share = distance / Object.Extent.Y;
        var (shrink, fade) = (MathF.Abs(curve_scale?.At(share) ?? 0), MathF.Abs(curve_color?.At(share) ?? 0));
        item.Object.Scale = new(1 - shrink, 1 - 3 * shrink);
        item.Ink = distance < OnTheBand ? itemColor_hig : SKColors.Black;
        if (distance < OnTheBand)
            Choose(int.Parse(item.Text, CultureInfo.InvariantCulture));
        else
            item.Opacity = 1 - fade;
    }

    private void Choose(int number) => (_year, _month, _day) = _itemtype switch
    {
        ItemType._year => (number, _month, _day),
        ItemType._month => (_year, number, _day),
        _ => (_year, _month, number),
    };
}
