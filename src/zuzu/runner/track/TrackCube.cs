using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A cube of any track, on the ground or in the sky, which may carry one character of a question.</summary>
public abstract class TrackCube : Component
{
    [Child("ID")] private SceneObject[] ids = null!;
    [Child("CenterPos")] private SceneObject centre = null!;
    [Child("NumText")] private Label text = null!;
    [Child("ShowSprite")] private Picture sprite = null!;

    public int LineNum { get; private set; }

    public int Index { get; private set; }

    /// <summary>Where a racer stands on it.</summary>
    public SceneObject CenterPosTrans => centre;

    public Label NumText { get => text; set => text = value; }

    protected Picture Sprite => sprite;

    /// <summary>A character as this cube shows it; the dots of a remainder follow the track.</summary>
    public virtual string ReplaceSpecialCharacters(string character) =>
        CubeItem_shuInfo.ReplaceSpecialCharacters(AnswerSheet.WithSigns(character), text);

    protected void SetUp(int lineNum, int indexNum, bool isShown)
    {
        (LineNum, Index) = (lineNum, indexNum);
        (ids[0].Name, ids[1].Name, text.Object.Turn) = ($"{lineNum}", $"{indexNum}", 0);
        (sprite.Object.Order, sprite.Enabled, sprite.Opacity) = (-indexNum, isShown, isShown ? 1 : 0);
    }

    /// <summary>Shows a character; a blank is red.</summary>
    protected void Write(string character, SKColor ink) =>
        (text.Text, text.Ink) = (ReplaceSpecialCharacters(character), character == CubeItem_shuInfo.Blank ? SKColors.Red : ink);
}
