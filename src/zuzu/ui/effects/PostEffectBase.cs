using Stage;

namespace Zuzu;

/// <summary>An effect that draws the finished frame through a shader; without one the frame stays as it is.</summary>
public abstract class PostEffectBase(string usualShader) : ScreenEffect
{
    /// <summary>The name of a file in "texts/shaders/".</summary>
    public string shader = usualShader;

    private Material? _material;

    public Material? _Material => _material ??= GenerateMaterial(shader);

    protected static Material? GenerateMaterial(string shader) => shader == "" ? null : Material.Of(shader);

    protected override void OnRemoved() => _material?.Dispose();
}
