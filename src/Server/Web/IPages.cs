using Microsoft.AspNetCore.Routing;
using Server.Storage;

namespace Server.Web;

/// <summary>A group of the server's pages, which are the addresses that it answers. A new group must be listed in <see cref="AllPages"/>.</summary>
internal interface IPages
{
    void Map(IEndpointRouteBuilder routes);
}

/// <summary>Pages that are answered from the database, each request in a transaction.</summary>
internal abstract class DatabasePages(Database database) : IPages
{
    protected Database Database { get; } = database;

    public void Map(IEndpointRouteBuilder routes) => Map(new DatabaseRoutes(routes, Database));

    protected abstract void Map(DatabaseRoutes routes);
}
