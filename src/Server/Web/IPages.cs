using Microsoft.AspNetCore.Routing;
using Server.Storage;

namespace Server.Web;

/// <summary>The addresses of one subject. Each stands in <see cref="Subjects"/>.</summary>
internal interface IPages
{
    void Map(IEndpointRouteBuilder routes);
}

/// <summary>A subject that is answered out of the database.</summary>
internal abstract class StoredPages(Database database) : IPages
{
    protected Database Database { get; } = database;

    public void Map(IEndpointRouteBuilder routes) => Map(new Pages(routes, Database));

    protected abstract void Map(Pages pages);
}
