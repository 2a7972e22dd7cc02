namespace Zuzu;

/// <summary>An icon for each life that the player begins with.</summary>
public class CreateLivesIcons : IconRow<EnableBasedUponNumberOfLives>
{
    public bool UseGlobalLifeCount = true;
    public int Lives;

    protected override void OnCreated() =>
        Fill(UseGlobalLifeCount ? GameManager.Instance?.DefaultLives ?? 0 : Lives, static (icon, life) => icon.Lives = life);
}
