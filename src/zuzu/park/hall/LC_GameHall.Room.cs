namespace Zuzu;

/// <content>The way into a room.</content>
public sealed partial class LC_GameHall
{
    /// <summary>Shows a room in front of the hall, with nobody in it yet.</summary>
    public void OpenRoom(int room)
    {
        LC_Room.simpleShow(Object.Parent);
        LC_Room.Instance.InitRoom(room, firstEnter: false);
        LC_Room.Instance.Object.SiblingIndex = int.MaxValue;
    }
}
