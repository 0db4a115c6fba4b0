using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A small copy of the hint page that was paid for, beside the puzzle. A touch opens the page again.</summary>
public sealed class PaidPageNote : LevelPart
{
    // Show the page's text, or else its drawing. A page with a very long text or several pictures would be too small to read: only its symbol is shown.
    public Label NoteWords = null!;
    public Picture NoteDrawing = null!;

    public void Read() => Node.FindAbove<PuzzleHost>()?.ShowPaidPage();

    protected override void Enabled()
    {
        if (Node.FindAbove<PuzzleHost>()?.PaidPage is not { } page)
            return;
        // On pages that only have a drawing, the words are hidden.
        bool isTold = page.Child("Words") is { IsOn: true } && page.Children.All(static part => part.Name is "Book" or "Words");
        NoteWords.Key = isTold ? page.Find<Label>()?.Key ?? "" : "";
        if (!NoteWords.HasRoom)
            NoteWords.Key = "";
        NoteDrawing.Art = NoteWords.Key != "" ? null : (page.Child("Drawing") ?? page.Child("Book"))?.Get<Picture>()?.Art;
        FitDrawing();
    }

    /// <summary>
    /// Lets the drawing fill its place on the note, without the margins that it has on the page. These can be wide, or differ from side to side.
    /// </summary>
    private void FitDrawing()
    {
        Node node = NoteDrawing.Node;
        Box drawn = NoteDrawing.SolidBounds;
        if (drawn == default || node.Size is not { } place)
            return;
        Vector2 size = drawn.Size / Screen.CanvasPerUnit, middle = Box.ToUnits(drawn.Centre);
        float scale = Math.Min(place.X / size.X, place.Y / size.Y);
        node.Scale = new Vector2(scale);
        node.Position = -middle * scale;
    }
}
