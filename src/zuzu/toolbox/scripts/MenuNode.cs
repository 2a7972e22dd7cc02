using Stage;

namespace Zuzu;

/// <summary>Marks an object with the scene that it stands for; left for scripts.</summary>
public sealed class MenuNode : Component
{
    public string sceneName = "";
}
