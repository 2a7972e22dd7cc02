using Stage;

namespace Zuzu;

/// <summary>The sounds that all pages and exercises share, by list and place.</summary>
public sealed class ListAudioControl : SingleFrameworkWithTemplate<ListAudioControl>
{
    /// <summary>0 landed right, 1 popped in or wrong line, 2 tapped.</summary>
    public List<Clip> list_EffectsAudio = [];

    /// <summary>0 praise, 1 reward, 2 to 4 further steps of the end of a lesson.</summary>
    public List<Clip> list_GameOverAudio = [];

    /// <summary>0 abacus is checked, 1 right, 2 wrong.</summary>
    public List<Clip> list_GameItemAudio = [];

    /// <summary>0 where to submit.</summary>
    public List<Clip> list_GameTipsAudio = [];
}
