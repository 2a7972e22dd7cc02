namespace Zuzu;

/// <summary>Where scripts leave the world that shows the pages, and its path, for one another.</summary>
public sealed class GlobalMounter : SingleFramework<GlobalMounter>
{
    public string UICameraPath = "";
    public Stage.World? UICamera;
}
