using Stage;

namespace Zuzu;

/// <summary>
/// For a button that appears under the finger: it takes no press for half a second, as the second of two quick taps was
/// meant for what lay there before.
/// </summary>
public sealed class NoDoubleTap : Component
{
    private const double Seconds = 0.5;

    private Motion? ready;

    private Button Button => Get<Button>()!;

    protected override void OnCreated() => Button.KeepsColour = true;

    protected override void OnShown()
    {
        ready?.Kill();
        Button.Interactable = false;
        ready = this.Later(Seconds, () => Button.Interactable = true);
    }
}
