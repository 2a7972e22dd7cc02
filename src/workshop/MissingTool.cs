namespace Workshop;

/// <summary>Something that has to be installed before this kind of content can be made.</summary>
public sealed class MissingTool(string name, string package)
    : Exception($"{name} is not installed, so some content is missing. To install it: apt-get install {package}");
