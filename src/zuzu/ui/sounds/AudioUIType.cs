namespace Zuzu;

/// <summary>The rank of a sound on the channel of the pages: a lower one never cuts off a higher one.</summary>
public enum AudioUIType
{
    background = 0,
    basics = 1,
    second = 2,
    topaudio = 99,
}
