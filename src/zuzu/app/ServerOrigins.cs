namespace Zuzu;

/// <summary>The four addresses (scheme, host and port) that the app talks to.</summary>
/// <param name="Account">Sign-up, login and stored user data.</param>
/// <param name="Api">The learning API: the only one that ever gets the bearer token.</param>
/// <param name="Content">Bundles, pictures and sounds.</param>
/// <param name="Pages">Web pages.</param>
public sealed record ServerOrigins(string Account, string Api, string Content, string Pages);
