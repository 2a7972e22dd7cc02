using Stage;

namespace Zuzu;

/// <summary>Carries the name of a scene for scripts.</summary>
public sealed class Canvas_SceneName : Component
{
    public string nextSceneName = "";
}
