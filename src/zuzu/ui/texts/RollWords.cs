using Stage;

namespace Zuzu;

/// <summary>Uncovers a line of text by widening the mask that it stands in, again and again.</summary>
public sealed class RollWords : Component
{
    private const float Overrun = 1200, Height = 100;

    /// <summary>Seconds for each character.</summary>
    public float rollSpeed = 0.2f;

    /// <summary>Units for each character.</summary>
    public float wordSpace = 45;

    /// <summary>Seconds between two passes.</summary>
    public int rollInterval = 10;

    private Motion? rollTween;

    [Stored(Required = true)]
    public Label? txt_rollWords { get; set; }

    [Stored(Required = true)]
    public SceneObject? rect_rollWords { get; set; }

    public void PlayRollWords()
    {
        StopRollWords();
        var length = txt_rollWords!.Text.Length;
        rollTween = Engine.Motions
            .Count(0, wordSpace * length + Overrun, rollSpeed * length, width => rect_rollWords!.Size = new(width, Height))
            .Then(RollWordsInterval).OwnedBy(this);
    }

    /// <summary>Waits for the next pass.</summary>
    public void RollWordsInterval() => rollTween = this.Later(rollInterval, PlayRollWords);

    public void StopRollWords()
    {
        rollTween?.Kill();
        rect_rollWords!.Size = default;
    }

    public void SetRollWords(string word) => txt_rollWords!.Text = word;
}
