namespace Stage;

/// <summary>What the clips of a timeline call an object of the scene.</summary>
[Record]
public sealed class TimelineName
{
    public string name = "";
    public SceneObject? target;
}
