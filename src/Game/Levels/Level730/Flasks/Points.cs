using System.Numerics;
using Engine;

namespace Quor.Common.Quor_Level_Yrk_4_Sol;

/// <summary>A flask that turns.</summary>
public sealed class Points : Button
{
    /// <summary>Parts that a flask holds.</summary>
    internal const int Full = 5;

    private const float EmptyLevel = -1.75f, LevelOfPart = 0.35f, FlowSpeed = 0.5f;
    private const float ToMouth = 1, BeyondMouth = 0.5f;

    /// <summary>It can't turn all the way round, but swings between two stops, which it never reaches.</summary>
    public bool isHasBlock;
    public int rotateLock1;
    public int rotateLock2;

    /// <summary>Holds the surface of what is in it.</summary>
    public Node currentsPoints = null!;

    /// <summary>How many parts are in it.</summary>
    public int value;

    private int _startValue;
    private float _startTurn;

    public Points() => Sound = null; // The board makes the sounds.

    /// <summary>With a stop, it is on its way back.</summary>
    public bool isOpposite { get; private set; }

    /// <summary>From 0 to 359.</summary>
    internal int Angle => ((int)MathF.Round(Node.Turn) % 360 + 360) % 360;

    internal Vector2 Mouth => Along(ToMouth);

    /// <summary>Where the mouth of a flask that it meets would be.</summary>
    internal Vector2 Beyond => Along(ToMouth + BeyondMouth);

    private Node Surface => currentsPoints.Children[0];

    /// <summary>What is in it doesn't turn with it.</summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        currentsPoints.Parent!.Turn = -Node.Turn;
    }

    /// <summary>By how many degrees it turns next.</summary>
    internal int NextStep(int step)
    {
        if (isHasBlock && Angle == Around(isOpposite ? rotateLock2 + step : rotateLock1 - step))
            isOpposite = !isOpposite;
        return isOpposite ? -step : step;
    }

    internal void Remember()
    {
        _startValue = value;
        _startTurn = Node.Turn;
        Fill(value);
    }

    internal void PutToStart()
    {
        isOpposite = false;
        Node.Turn = _startTurn;
        Fill(_startValue);
    }

    internal void Fill(int parts)
    {
        value = parts;
        Surface.Position = LevelOf(parts);
    }

    /// <summary>As <see cref="Fill"/>, but as slowly as it is thick.</summary>
    internal Tween Flow(int parts)
    {
        value = parts;
        return Surface.MoveTo(LevelOf(parts), Vector2.Distance(Surface.Position, LevelOf(parts)) / FlowSpeed, Ease.Linear);
    }

    /// <summary>So far from the pivot, in the direction of its neck. On the board, so that nothing depends on where that is shown.</summary>
    private Vector2 Along(float distance)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Node.Turn));
        return Node.Position + distance * new Vector2(-sin, cos);
    }

    private static Vector2 LevelOf(int parts) => new(0, EmptyLevel + LevelOfPart * parts);

    private static int Around(int degrees) => (degrees % 360 + 360) % 360;
}
