namespace Zuzu;

/// <summary>What the way back from a game needs of the hall's pages.</summary>
public interface IParkHall
{
    /// <summary>
    /// Hides the hall of games and the ranking, and shows a room in front of all, as one that was entered before.
    /// </summary>
    void ReopenRoom(int room);

    void Hide();

    /// <summary>Shows the choice of characters instead of the room; it is told which page the child comes from.</summary>
    void ChooseCharacter(string caller);
}
