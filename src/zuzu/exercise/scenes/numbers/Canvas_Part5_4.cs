using Stage;

namespace Zuzu;

/// <summary>A box always holds as many pieces, green and yellow. It goes away and comes back with one more green and one less yellow.</summary>
public sealed class Canvas_Part5_4 : Exercise<Canvas_Part5_4>
{
    private const double SlideSeconds = 0.75;
    private static readonly SkiaSharp.SKColor grey = new(156, 156, 156);

    [Child("BoxBG/Image_Box")] private SceneObject box = null!;
    [Child("BoxBG/Image_Box/Trans_Green")] private SceneObject greens = null!;
    [Child("BoxBG/Image_Box/Trans_Yellow")] private SceneObject yellows = null!;
    [Child("BoxBG/Image_Box/Trans_Number")] private SceneObject pictures = null!;
    [Child("BoxBG/Image_Box/Trans_NumberTips/0")] private SceneObject tip = null!;
    [Child("NumPanel")] private InputNumbers numbers = null!;

    private int _nowState;

    protected override void OnFirstFrame()
    {
        Listen(numbers.CallBack_CompleteOneInput, row => { Solved(); Watch(NextBox(row)); });
        Listen(numbers.CallBack_CompleteAllInput, CompleteAll);
        Listen(Hud.CallBack_InputNumber, numbers.OnSubmitClick);
        Listen(Hud.CallBack_Help, _ => Help());
    }

    private void CompleteAll()
    {
        U.Log("part_5_4 Input 完成！");
        Finished();
    }

    private IEnumerator<Wait> NextBox(int row)
    {
        numbers.Object.Visible = false;
        Fill(row);
        tip.Visible = true;
        GameSounds.Play(audioEffect[0]);
        yield return Wait.For(box.MoveXTo(-Engine.Screen.Size.X, SlideSeconds).Ease(Easing.Linear));
        pictures.Children[row].Visible = true;
        pictures.Children[row - 1].Visible = tip.Visible = false;
        box.At = box.At with { X = Engine.Screen.Size.X };
        GameSounds.Play(audioEffect[0]);
        yield return Wait.Frame;
        yield return Wait.For(box.MoveXTo(0, SlideSeconds).Ease(Easing.Linear));
        _nowState = row;
        numbers.Object.Visible = true;
        numbers.IninListNumberInfo(row);
    }

    private void Fill(int row)
    {
        foreach (var green in greens.Children)
            green.Visible = green.SiblingIndex <= row;
        foreach (var yellow in yellows.Children)
            yellow.Visible = yellow.SiblingIndex < yellows.Children.Count - row;
    }

    /// <summary>What is to be counted blinks.</summary>
    private void Help()
    {
        if (numbers.IsSubmitHint())
            return;
        foreach (var part in pictures.Children[_nowState].Children.Take(2))
            part.Get<Picture>()!.InkTo(grey, 0.3).Ease(Easing.Linear).Legs(4);
    }
}
