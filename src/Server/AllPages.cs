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

/// <summary>All pages of the server, that is, all addresses that it answers: those for the game in which it runs, and those for all players.</summary>
/// <param name="connections">The live connections of all games, whichever listener accepted them.</param>
/// <param name="files">Levels and other content to download. Null: this server offers none.</param>
internal sealed class AllPages(Database database, ServerOptions options, GameConnections connections, ContentFiles? files = null)
{
    /// <summary>Pages that only the game on this machine can ask: the time, the player's country and town, records of play, levels and news.</summary>
    public IReadOnlyList<IPages> Own { get; } =
    [
        new TimePages(),
        new LocationPages(database),
        new TrackingPages(database),
        .. files == null ? (IPages[])[] : [new ContentPages(files), new WalkthroughPages(files), new NewsPages(files)],
    ];

    /// <summary>The pages for all players who have joined this server: accounts, friends, boards, saves, documents and notifications.</summary>
    public IReadOnlyList<IPages> Harbour { get; } =
    [
        new GreetingPage(database),
        new InvitationPage(),
        new AccountPages(database, options, connections),
        new FriendPages(database, connections),
        new RankPages(database),
        new ChallengePages(database),
        new RatingPages(database),
        new AccessCodePages(database, connections),
        new BoardPages(database),
        new AchievementPages(database),
        new SavePages(database),
        new ReferralPages(database),
        new DocumentPages(database, connections),
        new PushPages(database, connections),
        new LivePage(database, connections),
    ];
}
