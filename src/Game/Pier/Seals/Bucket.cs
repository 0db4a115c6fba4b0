using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>A seal. It eats one flavour, and may change seats with another.</summary>
public sealed class Bucket : Component
{
    public int FilledSize;
    public int colorCode;
    public Manager? manager;
    public Node? filledElement; // Its tea.
    public float scaleHight;
    public Animator? animator;
    public Node? Hungry, Fed;
    public bool canMoveX;
    public Node? rb;
    public Vector2 startPos, endPos;
    public float movingSpeed = SeatChange.UsualSpeed;

    private SeatChange _way;

    public void addPoint()
    {
        FilledSize++;
        animator?.Trigger("shake");
        filledElement!.Scale += new Vector2(0, scaleHight / manager!.TotalSize);
        ShowFace(isFed: FilledSize >= manager.TotalSize);
    }

    /// <summary>Hungry again, and on its own seat: so a table that begins anew goes as before.</summary>
    public void resetBucket()
    {
        FilledSize = 0;
        filledElement!.Scale = filledElement.Scale with { Y = 0 };
        ShowFace(isFed: false);
        if (!canMoveX)
            return;
        _way = new SeatChange(Vector2.Distance(startPos, endPos), movingSpeed);
        rb!.Position = startPos;
    }

    protected override void Created() => scaleHight = filledElement!.Scale.Y;

    protected override void EachStep()
    {
        if (!canMoveX)
            return;
        _way.Step(Time.Step);
        rb!.Position = Vector2.Lerp(startPos, endPos, _way.Part);
    }

    private void ShowFace(bool isFed)
    {
        Hungry?.IsOn = !isFed;
        Fed?.IsOn = isFed;
    }
}
