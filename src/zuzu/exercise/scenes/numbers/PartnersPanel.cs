using Stage;

namespace Zuzu;

/// <summary>Four fields, one after another: what makes five with 1, 2, 3 and 4? Each is judged as soon as a digit is typed.</summary>
public sealed class PartnersPanel : Component
{
    private const int Whole = 5;
    private const double Blink = 0.15;

    [Child("InputGroup")] private Field[] fields = null!;
    [Child("")] private Group group = null!;

    private int current;

    private static UIMenuControl Hud => UIMenuControl.Instance;

    public bool IsRight => fields[current].Text == $"{Whole - 1 - current}";

    public void Appear()
    {
        Object.Visible = true;
        group.FadeTo(1, 1.5);
    }

    /// <summary>Has the keypad type into a field.</summary>
    public void Choose(int place)
    {
        if (Hud.CurrentInputObj == fields[place].Object)
            return;
        GameSounds.Tap();
        foreach (var (i, field) in fields.Index())
            Mark(field, "ImageSelect", i == place);
        Hud.CurrentInputObj = fields[place].Object;
        Hud.inputNumbers = null;
    }

    /// <summary>Goes on to the next field; false after the last.</summary>
    public bool Next()
    {
        Hud.Praise();
        fields[current].Get<Picture>()!.TakesHits = false;
        if (++current == fields.Length)
            return false;
        fields[current].Object.Visible = true;
        Choose(current);
        return true;
    }

    /// <summary>The wrong number blinks and goes while a line is spoken.</summary>
    public IEnumerator<Wait> Refuse(Clip voice)
    {
        var field = fields[current];
        GameSounds.Wrong();
        GameSounds.Play(voice);
        foreach (var on in new[] { true, false, true, false })
        {
            Mark(field, "ImageWrong", on);
            yield return Wait.Seconds(Blink);
        }
        yield return Wait.For(voice);
        field.Text = "";
    }

    public void Help() => Hud.OnFingerNumHint([fields[current]], false, false, -1);

    protected override void OnCreated()
    {
        foreach (var (place, field) in fields.Index())
        {
            field.Object.Visible = place == 0;
            EventTriggerListener.Get(field.Object).onClick = _ => Choose(place);
        }
    }

    private static void Mark(Field field, string mark, bool on) => field.Find(mark)!.Visible = on;
}
