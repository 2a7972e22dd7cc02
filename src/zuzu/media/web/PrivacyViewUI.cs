namespace Zuzu;

/// <summary>Shows the privacy policy.</summary>
public sealed class PrivacyViewUI : InvitingPage<PrivacyViewUI>
{
    /// <summary>It was opened over a portrait page, so the screen stays as it is when it closes.</summary>
    public bool isPortrait;

    protected override string Address => Http.privacypolicy;

    protected override bool ReturnsToLandscape => !isPortrait;
}
