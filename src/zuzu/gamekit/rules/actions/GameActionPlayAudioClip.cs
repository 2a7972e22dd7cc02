/*
 * Hands its clip to the game manager's PlayEffect; without a clip or a manager the action does
 * nothing and logs nothing.
 */
using Stage;

namespace Zuzu;

/// <summary>Plays a short sound over whatever else is heard.</summary>
public class GameActionPlayAudioClip : GameAction
{
    public Clip? AudioClip;

    public override IReadOnlyList<object?> GetReferencesForContainer() => [AudioClip];

    public override void SetReferencesFromContainer(IReadOnlyList<object?> references)
    {
        // Only a list of exactly one entry is accepted, and any other length leaves the clip as it
        // was. An entry that is not a Clip sets it to null.
        if (references is [var clip])
            AudioClip = clip as Clip;
    }

    protected override void Execute(bool isStart)
    {
        if (AudioClip != null)
            GameManager.Instance?.PlayEffect(AudioClip);
    }
}
