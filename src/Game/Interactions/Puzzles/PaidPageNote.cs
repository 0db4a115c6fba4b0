using Engine;

namespace Quor_Common;

/// <summary>A small copy of the page that was paid for. It stays beside the puzzle; a touch shows the page again.</summary>
public sealed class PaidPageNote : LevelPart
{
    // A page has words, or is drawn.
    public Label NoteWords = null!;
    public Picture NoteDrawing = null!;

    protected override void Enabled()
    {
        if (Node.FindAbove<SolvingManager>()?.PaidPage is not { } page)
            return;
        NoteDrawing.Art = page.Child("Drawing")?.Get<Picture>()?.Art;
        NoteWords.Key = NoteDrawing.Art == null ? page.Find<Label>()?.Key ?? "" : "";
    }
}
