using Engine;

namespace Quor_Common;

/// <summary>A small copy of the hint page that was paid for, beside the puzzle. A touch opens the page again.</summary>
public sealed class PaidPageNote : LevelPart
{
    // Show the page's text, or else its drawing. A page that is put together from several pictures would be too small to read: only its symbol is shown.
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
