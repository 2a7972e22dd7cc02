namespace Zuzu;

/// <content>The way into a room.</content>
public sealed partial class LC_GameHall
{
    private void OpenRoom(int room)
    {
        // podium: LC_Room under Object.Parent, InitRoom(room, false), as the last child
    }
}
