namespace Zuzu;

/// <summary>Goes to the lesson's first challenge, if it has one.</summary>
public sealed class TimeLineEnterMonster : StoryClip
{
    protected override void OnEnter()
    {
        var parts = GameManager.Instance?.Levels;
        var challenge = parts?.OfType<CustomLevel>()
            .FirstOrDefault(part => part.belongToScollViewIndex == BelongToScollView.Monster);
        if (challenge == null)
            return;
        challenge.Watched = true;
        parts!.Selected = challenge;
        WayOn.To(challenge.firstscenename);
    }
}
