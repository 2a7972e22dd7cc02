namespace Zuzu;

/// <summary>The sounds of the quiz's world, by their place in its list.</summary>
public static class OxSceneSound
{
    public const int Puff = 0, Rebirth = 1, Slide = 2, GirlIsOut = 3, BoyIsOut = 4, JumpUp = 5, Welcome = 6, NewLevel = 7;
}

/// <summary>The sounds of its display, behind the first five of <see cref="RunnerSound"/>.</summary>
public static class OxHudSound
{
    public const int Won = 5, Lost = 6, Landing = 7;
}
