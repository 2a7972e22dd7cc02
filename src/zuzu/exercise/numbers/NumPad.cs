using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Ten digits and a delete key that fill two or three fields, on a page without the things around an exercise.</summary>
public sealed class NumPad : Component
{
    private const int MostDigits = 2;
    private static readonly SKColor green = new(15, 143, 74);

    /// <summary>Each key types what is written on it.</summary>
    public Button b0 = null!, b1 = null!, b2 = null!, b3 = null!, b4 = null!, b5 = null!, b6 = null!, b7 = null!, b8 = null!, b9 = null!;

    public Button bdel = null!;

    public Field i1 = null!, i2 = null!;
    public Field? i3;

    /// <summary>The field that keys type into, and the one that was tapped last.</summary>
    public SceneObject? currenti, lasti;

    /// <summary>How the current field looks, and how the others do.</summary>
    public Art? selected, normal;

    private Field? Current => currenti is { Showing: true } ? currenti.Get<Field>() : null;

    public static void AddEventTrigger(Field? insObject, PointerKind eventType, Action<Pointer> myFunction) =>
        insObject?.Object.Need<PointerListener>().On(eventType).Add(myFunction);

    /// <summary>Types the digit of the key that was just pressed.</summary>
    public void OnClick()
    {
        var digit = Input.Selected?.All<Label>().FirstOrDefault()?.Text;
        if (Current is { Text.Length: < MostDigits } field)
            field.Text += digit;
        U.Log("Button Clicked. " + digit);
    }

    public void OnDelClick() => Current?.Erase();

    /// <summary>Makes a field the current one.</summary>
    public void OnButtonClick(SceneObject go)
    {
        lasti?.Get<Picture>()?.Art = normal;
        go.Get<Picture>()?.Art = selected;
        currenti = lasti = go;
        U.Log("DoSomeThings");
    }

    /// <summary>For a field's selection: makes it the current one, and green.</summary>
    public void OnInputFieldSelected(Pointer? data)
    {
        currenti = Input.Selected;
        currenti?.Get<Picture>()?.Ink = green;
        U.Log("eeeeeeee");
    }

    protected override void OnFirstFrame()
    {
        foreach (var key in new[] { b0, b1, b2, b3, b4, b5, b6, b7, b8, b9 })
            key.Clicked.Add(OnClick);
        bdel.Clicked.Add(OnDelClick);
        foreach (var field in new[] { i1, i2, i3 }.OfType<Field>())
            EventTriggerListener.Get(field.Object).onClick = OnButtonClick;
    }
}
