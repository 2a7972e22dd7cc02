namespace Zuzu;

/// <summary>The racer that the child steers, in either mode.</summary>
public interface IPKPlayer
{
    PKA_Player Play { get; }

    /// <summary>From its rise to the sky until it is down again.</summary>
    bool isGoSky { get; }

    /// <summary>Takes a digit, and judges it at once.</summary>
    void PlayerOnClickKeyBoard(string _str);

    /// <summary>Comes down from the sky and goes on with the race.</summary>
    void DownForSky();
}
