using Microsoft.AspNetCore.Routing;

namespace Server.Web;

/// <summary>The addresses of one subject. Each stands in <see cref="Subjects"/>.</summary>
internal interface IPages
{
    void Map(IEndpointRouteBuilder routes);
}
