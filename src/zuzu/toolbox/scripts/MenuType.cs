using Stage;

namespace Zuzu;

/// <summary>Wishes for the buttons around an exercise, as scenes and scripts may keep them. What is shown follows <see cref="BtnState"/>.</summary>
[Record]
public sealed class MenuType
{
    public bool isShowKit;
    public bool isShowAnswer;
    public bool isShowSubmit;
    public bool isShowKeyborad;
}
