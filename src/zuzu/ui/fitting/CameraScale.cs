using Stage;

namespace Zuzu;

/// <summary>Prepares a world when it starts, and keeps its whole width in view on screens that are taller than 16:9.</summary>
/// <remarks>Behind every world it is black, and the window keeps the screen awake by itself.</remarks>
public sealed class CameraScale : Component
{
    private const float DesignWidth = 1920, DesignHeight = 1080;

    /// <summary>Holds the timeline that zooms the world.</summary>
    public SceneObject? timeline;

    public List<enabledObjects> enableObjects = [];

    /// <summary>Objects whose animators are not to move them.</summary>
    public List<SceneObject> removeAnimators = [];

    [Child("")] private Stage.World view = null!;

    private float fitted;

    public Timeline? director { get; private set; }

    private static float Factor =>
        Math.Max(1, MathF.Round(DesignWidth / Engine.Screen.Size.X * Engine.Screen.Size.Y) / DesignHeight);

    [Record]
    public sealed class enabledObjects
    {
        public SceneObject? target;
        public bool isEnable;
    }

    protected override void OnFirstFrame()
    {
        enableObjects.ForEach(static entry => entry.target.Live()?.Visible = entry.isEnable);
        removeAnimators.ForEach(static target => target.Live()?.Get<Animator>()?.Enabled = false);
        director = timeline?.Get<Timeline>();
        Fit();
    }

    /// <summary>Each size that the timeline sets is fitted once.</summary>
    protected override void OnLateFrame()
    {
        if (director is { Playing: true } && view.HalfHeight != fitted)
            Fit();
    }

    private void Fit() => fitted = view.HalfHeight *= Factor;
}
