namespace Stage;

/// <summary>Leads to other scenes from a scene file: clicked="@:Open(MainPage)".</summary>
public sealed class Door : Component
{
    public void Open(string scene) => Scenes.Load(scene);
}
