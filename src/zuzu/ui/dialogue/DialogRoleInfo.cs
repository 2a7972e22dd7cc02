using Stage;

namespace Zuzu;

/// <summary>A speaker and all its lines, written with a '|' between them.</summary>
public sealed class DialogRoleInfo(int rID, string rName, Art? rPhotoImg, string allSentenceItem)
{
    public int roleID { get; } = rID;
    public string name { get; } = rName;
    public Art? photoImg { get; } = rPhotoImg;

    /// <summary>For the caller; each line has a side of its own.</summary>
    public int posFlag { get; set; }

    /// <summary>The lines that were not yet taken.</summary>
    public Queue<SentenceItem> content { get; } =
        new(allSentenceItem.Split('|').Select(line => new SentenceItem(rID, rName, rPhotoImg, line)));

    public bool isEmpty => content.Count == 0;

    public SentenceItem? DeQueueContent() => content.TryDequeue(out var line) ? line : null;
}
