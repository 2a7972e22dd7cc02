namespace Zuzu;

/// <summary>Whom something is shared with, by the numbers that web pages use.</summary>
public enum ShareTarget
{
    Chat = 22,
    Moments = 23,
    QQ = 24,
    Favourites = 37,
}
