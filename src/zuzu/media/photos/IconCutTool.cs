using Stage;

namespace Zuzu;

/// <summary>Makes the small square file of an avatar.</summary>
public sealed class IconCutTool : SharePicture<IconCutTool>
{
    [Child("RawImage_Icon")] private Picture RawImage_Icon = null!;

    protected override string Folder => "";
    protected override string FileName => "IconCutT.jpg";

    /// <inheritdoc cref="SharePicture{T}.Render"/>
    public IEnumerator<Wait> OutputRt(Art tex, Action<string> call) => Render(call, () => RawImage_Icon.Art = tex);
}
