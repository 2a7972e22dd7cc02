using Stage;

namespace Zuzu;

/// <summary>Shows the address of the privacy page as a code to scan.</summary>
public sealed class testtool : Component
{
    private const int Pixels = 256;

    public Picture raw = null!;

    protected override void OnFirstFrame() => raw.Art = QrCodeTool.CreatQr(Http.privacypolicy, Pixels, Pixels);
}
