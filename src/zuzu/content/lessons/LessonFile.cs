namespace Zuzu;

/// <summary>One file that a lesson needs on the device.</summary>
/// <param name="Path">Where it lies; not there until it is whole.</param>
/// <param name="Size">Bytes, for the progress.</param>
/// <param name="Fetch">Begins to fetch it.</param>
/// <param name="Bundle">The bundle that it is, if it is one.</param>
internal sealed record LessonFile(string Path, long Size, Func<WebRequest> Fetch, AbMd5Config? Bundle = null)
{
    /// <summary>Nobody knows its size. It is no part of the total, and a lesson does not wait for it.</summary>
    public bool IsExtra { get; init; }

    /// <summary>The recording that it is, if it is no bundle.</summary>
    public ResourceData? Recording { get; init; }

    public bool IsThere => File.Exists(Path);
}
