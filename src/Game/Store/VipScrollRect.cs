using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A row of offers, of which one is large and in the middle. The arrow buttons or a drag move on to its neighbour.</summary>
public sealed class VipScrollRect : Component, IPointerDrag
{
    private const float DragThreshold = 20f / 15; // Units. A shorter drag is ignored.
    private const float SnapDuration = 0.3f;

    public Node? content;

    /// <summary>
    /// All offers, from left to right, also those that can't be bought now. The page shows only the others, and opens with the first of them in the middle.
    /// </summary>
    public List<ShownIfSold> pageObjects = [];

    public float pageStep = 5;
    public float activeScale = 1.2f, inactiveScale = 1;

    public Button? Previous, Next;

    private Node[] _pages = [];

    public int maxPage => _pages.Length;

    /// <summary>Which of the shown offers is in the middle, counted from 1.</summary>
    public int currentPage { get; private set; } = 1;

    public void NextPage() => Turn(currentPage + 1);

    public void PreviousPage() => Turn(currentPage - 1);

    public void OnPointerDrag(Finger finger)
    {
    }

    public void OnPointerDragEnd(Finger finger)
    {
        float distance = finger.Position.X - finger.Start.X;
        if (distance > DragThreshold)
            PreviousPage();
        else if (distance < -DragThreshold)
            NextPage();
    }

    protected override void Enabled()
    {
        _pages = [.. pageObjects.Where(offer => offer.IsOffered).Select(offer => offer.Node)];
        for (int i = 0; i < _pages.Length; i++)
            _pages[i].Position = new Vector2(i * pageStep, 0);
        currentPage = 1;
        Move(0);
    }

    private void Turn(int page)
    {
        if (page < 1 || page > maxPage)
            return;
        currentPage = page;
        Move(SnapDuration);
    }

    private void Move(float seconds)
    {
        content?.MoveTo(new Vector2((1 - currentPage) * pageStep, 0), seconds, Ease.OutCubic);
        for (int i = 0; i < _pages.Length; i++)
            _pages[i].ScaleTo(i + 1 == currentPage ? activeScale : inactiveScale, seconds, Ease.OutCubic);
        Previous?.Node.IsOn = currentPage > 1;
        Next?.Node.IsOn = currentPage < maxPage;
    }
}
