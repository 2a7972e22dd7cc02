using Stage;

namespace Zuzu;

/// <summary>A spoken line and who speaks it.</summary>
[Record]
public sealed class AudioTalk
{
    public Clip? audioClipTips;
    public TalkNpc talkNpc;
}
