namespace Start;

/// <summary>The program cannot use its data folder; title and message are for parents.</summary>
internal sealed class FolderException(string title, string message) : Exception(message)
{
    public string Title { get; } = title;
}
