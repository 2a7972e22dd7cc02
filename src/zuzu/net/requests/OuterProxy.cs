using System.Net;

namespace Zuzu;

/// <summary>The proxy that the computer is set to, for all but the computer itself: it could not lead there, and would see the child's token.</summary>
internal sealed class OuterProxy : IWebProxy
{
    private readonly IWebProxy system = HttpClient.DefaultProxy;

    public ICredentials? Credentials { get => system.Credentials; set => system.Credentials = value; }

    public Uri? GetProxy(Uri destination) => system.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || system.IsBypassed(host);
}
