using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>A strip of offers, one in the middle at a time. It is turned by its arrows, or dragged.</summary>
public sealed class VipScrollRect : Component, IPointerDrag
{
    private const float DragThreshold = 20f / 15; // Units; a shorter drag turns nothing.
    private const float SnapDuration = 0.3f;

    public Node? content;

    /// <summary>Those that nobody sells are left out.</summary>
    public List<Listed> pageObjects = [];

    public float pageStep = 5;
    public float activeScale = 1.2f, inactiveScale = 1;

    public Button? Previous, Next;

    private Node[] _pages = [];

    public int maxPage => _pages.Length;

    /// <summary>Counted from 1.</summary>
    public int currentPage { get; private set; } = 1;

    public void NextPage() => Turn(currentPage + 1);

    public void PreviousPage() => Turn(currentPage - 1);

    public void OnPointerDrag(Finger finger)
    {
    }

    public void OnPointerDragEnd(Finger finger)
    {
        float way = finger.Position.X - finger.Start.X;
        if (way > DragThreshold)
            PreviousPage();
        else if (way < -DragThreshold)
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
