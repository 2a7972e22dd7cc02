namespace Zuzu;

/// <summary>A recording that belongs to a lesson.</summary>
public sealed class ResourceData
{
    /// <summary>Its path on the picture host.</summary>
    public string resUrl = "";

    /// <summary>Bytes, for the progress only.</summary>
    public int size;

    /// <summary>It has been fetched.</summary>
    public bool IsDown;
}
