namespace Workshop;

/// <summary>Something in the content that its author has to mend, in words for that author.</summary>
public sealed class ContentError(string message) : Exception(message);
