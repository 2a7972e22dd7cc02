using Stage;

namespace Zuzu;

/// <summary>One photo of a child's homework.</summary>
/// <param name="index">Its place in the order in which the photos were taken.</param>
/// <param name="TexPath">Its name in the folder of the picture host.</param>
/// <param name="item">What shows it on the page.</param>
public sealed record photosItem(int index, string TexPath, SceneObject item)
{
    /// <summary>The reduced picture, once it has come.</summary>
    public Art? Tex { get; set; }

    public SceneObject DeleteButton => item.Children[1];
}
