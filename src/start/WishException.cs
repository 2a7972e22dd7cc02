namespace Start;

/// <summary>What the command line asks for makes no sense.</summary>
internal sealed class WishException(string message) : Exception(message);
