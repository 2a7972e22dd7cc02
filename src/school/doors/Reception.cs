using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace School;

/// <summary>Takes requests from the web server and hands them on.</summary>
sealed class Reception(RequestDelegate answer) : IHttpApplication<HttpContext>
{
    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext http) => answer(http);

    public void DisposeContext(HttpContext http, Exception? fault)
    {
    }
}
