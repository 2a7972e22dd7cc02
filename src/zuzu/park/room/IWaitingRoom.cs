namespace Zuzu;

/// <summary>A room as the page of the characters sees it.</summary>
public interface IWaitingRoom
{
    /// <summary>The child comes back from the characters, perhaps as another one.</summary>
    void ReturnRoom();

    void Btn_back_onClick();
}
