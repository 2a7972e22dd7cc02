using Stage;

namespace Zuzu;

/// <summary>The mascot on the home page: it greets, looks around when nothing happens, and is glad when it is touched.</summary>
public sealed class HomeMascot : Component
{
    private const double Patience = 9;

    private static readonly string[] Pastimes = ["wave", "think", "zhayan", "jump"];
    private static readonly (string Clip, string Sound)[] Joys =
        [("happy", "effects/laugh"), ("cheer", "effects/cheer"), ("jump", "effects/pop"), ("turn", "effects/whoosh")];

    [Child("")] private Puppet figure = null!;

    private int pastime;
    private int joy;

    /// <summary>Moves its mouth with the line that has just begun.</summary>
    public void Talk() => figure.Talk();

    /// <summary>Says a line of the home page, but not while the child hears why it is back there.</summary>
    public void Say(string line)
    {
        if (!ABManager.IsReminding)
            Say(Library.Clip($"voice/MainPageUI/{line}"));
    }

    public void Say(Clip line)
    {
        Speech.Say(this, line);
        Talk();
    }

    /// <summary>Greets the child as it fits the hour where it lives, or as one who has been away.</summary>
    public void Greet(bool isBack) => Say(isBack ? "welcome-back" : Clock.Now.Hour switch
    {
        >= 4 and < 12 => "good-morning",
        >= 12 and < 18 => "good-afternoon",
        _ => "good-evening",
    });

    protected override void OnCreated() => Engine.Motions.Repeat(Patience, Patience, PassTime);

    protected override void OnPointerClick(Pointer pointer)
    {
        var (clip, sound) = Joys[joy++ % Joys.Length];
        Speech.Say(this, Library.Clip(sound));
        Do(clip);
    }

    private void PassTime()
    {
        if (figure.Clip == "idle")
            Do(Pastimes[pastime++ % Pastimes.Length]);
    }

    private void Do(string clip) => figure.Play(clip).Queue("idle", loop: true);
}
