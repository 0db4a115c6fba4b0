using Server.Home;
using Server.Players;
using Server.Storage;
using Server.Web;

namespace Server;

/// <summary>All that a server does, by who may ask for it.</summary>
internal sealed class Subjects(Database database)
{
    /// <summary>For the game that the server runs in, and nobody else.</summary>
    public IReadOnlyList<IPages> Own { get; } =
    [
        new TimePages(),
    ];

    /// <summary>For all players who come here.</summary>
    public IReadOnlyList<IPages> Harbour { get; } =
    [
        new GreetingPage(database),
    ];
}
