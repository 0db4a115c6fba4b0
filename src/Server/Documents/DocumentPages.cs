using Server.Live;
using Server.Storage;
using Server.Web;

namespace Server.Documents;

internal sealed class DocumentPages(Database database, Lines lines) : StoredPages(database)
{
    private const int LargestDocument = 4 << 10;

    protected override void Map(Pages pages)
    {
        // A list's path has three parts.
        pages.Get("/documents/{a}/{b}/{c}", call => Answer.Json(DocumentStore.Read(call.Table, PathOf(call), call.Player, call.Query("order"))));
        pages.Put("/documents/{a}/{b}/{c}/{id}", LargestDocument, call =>
        {
            if (DocumentStore.Put(call.Table, PathOf(call), call.Part("id"), call.Player, call.Body))
                Tell(call);
            return "ok";
        });
        pages.Patch("/documents/{a}/{b}/{c}/{id}", LargestDocument, call =>
        {
            DocumentStore.Change(call.Table, PathOf(call), call.Part("id"), call.Player, call.Body);
            Tell(call);
            return "ok";
        });
        pages.Delete("/documents/{a}/{b}/{c}/{id}", call =>
        {
            DocumentStore.Remove(call.Table, PathOf(call), call.Part("id"), call.Player);
            Tell(call);
            return "ok";
        });
    }

    private static string PathOf(Call call) => $"{call.Part("a")}/{call.Part("b")}/{call.Part("c")}";

    private void Tell(Call call)
    {
        string path = PathOf(call);
        call.Afterwards(() => lines.TellList(path));
    }
}
