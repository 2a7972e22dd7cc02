namespace School;

/// <summary>The web server asks for a box of services; ours needs nothing out of it.</summary>
sealed class NoServices : IServiceProvider
{
    public object? GetService(Type kind) => null;
}
