namespace Zuzu;

/// <summary>A blank of a question in the sky.</summary>
/// <param name="pk_skyCubeItem">The cube that shows it.</param>
/// <param name="ans_Q">The right character.</param>
/// <param name="q_score">What the whole question is worth.</param>
/// <param name="index_Q">Which of the path's questions that is.</param>
/// <param name="isTogetherInput">One key fills all its blanks.</param>
public sealed record PKA_SkyTextInfo(PK_skyCubeItem pk_skyCubeItem, string ans_Q, int q_score, int index_Q, bool isTogetherInput)
{
    public bool isRight { get; set; }

    /// <summary>What stands in it now.</summary>
    public string Text { get => pk_skyCubeItem.NumText.Text; set => pk_skyCubeItem.NumText.Text = value; }
}
