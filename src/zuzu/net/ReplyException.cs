namespace Zuzu;

/// <summary>A reply lacks what its reader cannot do without. Raised in the handler of a request, it makes the request a failed one.</summary>
public sealed class ReplyException(string message) : KeyNotFoundException(message);
