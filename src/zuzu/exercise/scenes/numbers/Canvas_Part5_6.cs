using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>Pairs of fields; any two numbers will do that make six.</summary>
public sealed class Canvas_Part5_6 : Exercise<Canvas_Part5_6>
{
    private const int Whole = 6;
    private const double Flash = 0.08;

    private static readonly SKColor selected = new(0, 131, 255);
    private static readonly SKColor wrong = new(255, 0, 0, 128);

    [Child("NumPanel/InputGroup")] private Field[] input_text = null!;

    private SceneObject? _lastObj;

    protected override void OnFirstFrame()
    {
        Listen(Hud.CallBack_Submit, CheckLastTask);
        foreach (var field in input_text)
            EventTriggerListener.Get(field.Object).onClick = OnInputClick;
    }

    private void OnInputClick(SceneObject field)
    {
        if (field == _lastObj)
            return;
        GameSounds.Tap();
        field.Get<Picture>()!.Rim = selected;
        _lastObj?.Get<Picture>()!.Rim = SKColors.Transparent;
        Hud.CurrentInputObj = _lastObj = field;
        Hud.inputNumbers = null;
    }

    private void CheckLastTask()
    {
        if (input_text.Chunk(2).FirstOrDefault(static pair => pair[0].Number() + pair[1].Number() != Whole) is { } pair)
            WatchTimed(Refuse(pair));
        else
            Finished();
    }

    private IEnumerator<Wait> Refuse(Field[] pair)
    {
        foreach (var field in pair)
            foreach (var rim in new[] { wrong, SKColors.Transparent, wrong, SKColors.Transparent })
            {
                field.Get<Picture>()!.Rim = rim;
                yield return Wait.Seconds(Flash);
            }
        yield return Wait.Seconds(4 * Flash);
        Array.ForEach(pair, static field => field.Text = "");
        _lastObj?.Get<Picture>()!.Rim = selected; // keys still type there
        Hud.PlayWrongAudioTip();
    }
}
