using Engine;

namespace Quor_Common;

/// <summary>A small copy of the page that was paid for. It stays beside the puzzle; a touch shows the page again.</summary>
public sealed class PaidPageNote : LevelPart
{
    // A page has words, or is drawn. One that was put together from several pictures would be too small here: only its sign is shown.
    public Label NoteWords = null!;
    public Picture NoteDrawing = null!;

    public void Read() => Node.FindAbove<PuzzleHost>()?.ShowPaidPage();

    protected override void Enabled()
    {
        if (Node.FindAbove<PuzzleHost>()?.PaidPage is not { } page)
            return;
        bool isTold = page.Children.All(static part => part.Name is "Book" or "Words");
        NoteWords.Key = isTold ? page.Find<Label>()?.Key ?? "" : "";
        NoteDrawing.Art = isTold ? null : (page.Child("Drawing") ?? page.Child("Book"))?.Get<Picture>()?.Art;
    }
}
