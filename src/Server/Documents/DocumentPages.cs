using Platform;
using Server.Live;
using Server.Storage;
using Server.Web;

namespace Server.Documents;

/// <summary>
/// Pages by which games read, add, change and delete documents: small records that players leave for each other, such as chat messages and gifts.
/// </summary>
internal sealed class DocumentPages(Database database, GameConnections connections) : DatabasePages(database)
{
    private const int LargestDocument = 4 << 10;

    protected override void Map(DatabaseRoutes routes)
    {
        // The path of a list has three parts, such as QuorPlayers/PLAYER/Sharing.
        routes.Get("/documents/{a}/{b}/{c}", call => Answer.Json(DocumentStore.Read(call.Sql, PathOf(call), call.Player, call.KeyHash!, call.Query("order"))));
        routes.Put("/documents/{a}/{b}/{c}/{id}", LargestDocument, call =>
        {
            if (DocumentStore.Put(call.Sql, PathOf(call), call.RouteValue("id"), call.Player, call.Body))
                Notify(call);
            return "ok";
        });
        routes.Patch("/documents/{a}/{b}/{c}/{id}", LargestDocument, call =>
        {
            DocumentStore.Change(call.Sql, PathOf(call), call.RouteValue("id"), call.Player, call.Body);
            Notify(call);
            return "ok";
        });
        routes.Delete("/documents/{a}/{b}/{c}/{id}", call =>
        {
            DocumentStore.Remove(call.Sql, PathOf(call), call.RouteValue("id"), call.Player, call.KeyHash!);
            Notify(call);
            bool isClaim = call.Query("claim") != "";
            return isClaim && !DocumentStore.Claim(call.Sql, PathOf(call), call.RouteValue("id"), call.KeyHash!) ? Document.ClaimedElsewhere : "ok";
        });
    }

    private static string PathOf(Call call) => $"{call.RouteValue("a")}/{call.RouteValue("b")}/{call.RouteValue("c")}";

    private void Notify(Call call)
    {
        string path = PathOf(call);
        call.AfterCommit(() => connections.NotifyList(path));
    }
}
