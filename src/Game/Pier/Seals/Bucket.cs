using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>A seal in the game Seals at Tea. It eats dumplings of one flavour. In some levels, it keeps changing seats with its neighbour.</summary>
public sealed class Bucket : Component
{
    public int FilledSize; // How many dumplings the seal has eaten.
    public int colorCode; // The flavour: an index into TeaTable.Flavours.
    public Manager? manager;
    public Node? filledElement; // The tea in the seal's cup. It rises with each dumpling.
    public float scaleHight; // Vertical scale of the tea in a full cup.
    public Animator? animator;
    public Node? Hungry, Fed; // The picture before the seal has eaten enough, and after.
    public bool canMoveX; // Whether the seal changes seats.
    public Node? rb; // The object that moves then.
    public Vector2 startPos, endPos; // The seal's own seat, and its neighbour's.
    public float movingSpeed = SeatChange.UsualSpeed;

    private SeatChange _seatChange;

    /// <summary>Counts a dumpling that the seal has eaten, and shows it. The caller then checks whether the level is won.</summary>
    public void addPoint()
    {
        FilledSize++;
        animator?.Trigger("shake");
        filledElement!.Scale += new Vector2(0, scaleHight / manager!.TotalSize);
        ShowFace(isFed: FilledSize >= manager.TotalSize);
    }

    /// <summary>Makes the seal hungry again and returns it to its own seat, so that the level begins in the same way each time.</summary>
    public void resetBucket()
    {
        FilledSize = 0;
        filledElement!.Scale = filledElement.Scale with { Y = 0 };
        ShowFace(isFed: false);
        if (!canMoveX)
            return;
        _seatChange = new SeatChange(Vector2.Distance(startPos, endPos), movingSpeed);
        rb!.Position = startPos;
    }

    protected override void Created() => scaleHight = filledElement!.Scale.Y;

    protected override void EachStep()
    {
        if (!canMoveX)
            return;
        _seatChange.Step(Time.Step);
        rb!.Position = Vector2.Lerp(startPos, endPos, _seatChange.Part);
    }

    private void ShowFace(bool isFed)
    {
        Hungry?.IsOn = !isFed;
        Fed?.IsOn = isFed;
    }
}
