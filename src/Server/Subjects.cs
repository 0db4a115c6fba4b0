using Server.Boards;
using Server.Content;
using Server.Documents;
using Server.Home;
using Server.Live;
using Server.Players;
using Server.Saves;
using Server.Storage;
using Server.Web;

namespace Server;

/// <summary>All that a server does, by who may ask for it.</summary>
/// <param name="lines">Those who listen, whichever way they came.</param>
/// <param name="shelf">None where only a group's harbour runs.</param>
internal sealed class Subjects(Database database, ServerOptions options, Lines lines, Shelf? shelf = null)
{
    /// <summary>For the game that the server runs in, and nobody else.</summary>
    public IReadOnlyList<IPages> Own { get; } =
    [
        new TimePages(),
        new PlacePages(database),
        new TrackingPages(database),
        .. shelf == null ? (IPages[])[] : [new ContentPages(shelf), new WalkthroughPages(shelf), new NewsPages(shelf)],
    ];

    /// <summary>For all players who come here.</summary>
    public IReadOnlyList<IPages> Harbour { get; } =
    [
        new GreetingPage(database),
        new InvitationText(),
        new AccountPages(database, options),
        new FriendPages(database, lines),
        new RankPages(database),
        new ChallengePages(database),
        new RatingPages(database),
        new SecondMachinePages(database),
        new BoardPages(database),
        new AchievementPages(database),
        new SavePages(database),
        new InvitationPages(database),
        new DocumentPages(database, lines),
        new PushPages(database, lines),
        new LivePage(database, lines),
    ];
}
