using Stage;

namespace Zuzu;

/// <summary>What an exercise uses of the things around it.</summary>
[Record]
public sealed class BtnState
{
    public bool isShowToolkit;
    public bool isShowAnswer;
    public bool isShowVoice = true;
    public bool isShowGuide = true;
    public bool isShowKeyBoard;
    public bool isShowSubmit;
}
