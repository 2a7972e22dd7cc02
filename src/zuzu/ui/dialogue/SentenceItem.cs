using Stage;

namespace Zuzu;

/// <summary>One line of a conversation, with who says it.</summary>
public sealed class SentenceItem(int sid, string name, Art? photoImg, string sentence)
{
    public int sid { get; } = sid;
    public string name { get; } = name;
    public Art? photoImg { get; } = photoImg;
    public string Sentence { get; } = sentence;

    /// <summary>Its lowest bit puts the speaker on the right.</summary>
    public int posFlag { get; set; }
}
