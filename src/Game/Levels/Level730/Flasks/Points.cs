using System.Numerics;
using Engine;

namespace Quor.Common.Quor_Level_Yrk_4_Sol;

/// <summary>A flask of the flasks' puzzle. A tap turns it.</summary>
public sealed class Points : Button
{
    /// <summary>How many parts of liquid a flask holds at most.</summary>
    internal const int Full = 5;

    /// <summary>How long it takes to pour one part.</summary>
    internal const float PartSeconds = LevelOfPart / FlowSpeed;

    private const float EmptyLevel = -1.75f, LevelOfPart = 0.35f, FlowSpeed = 0.5f;
    private const float ToMouth = 1, BeyondMouth = 0.5f;

    /// <summary>Whether this flask turns to and fro between two angles instead of all the way round. No flask of this level does.</summary>
    public bool isHasBlock;

    // The two angles between which such a flask turns, in degrees. It turns back one step before it reaches them.
    public int rotateLock1;
    public int rotateLock2;

    /// <summary>
    /// Holds the liquid's picture as its first child, which rises and sinks as the flask fills and empties. The parent of this object turns against the flask,
    /// to keep the liquid level.
    /// </summary>
    public Node currentsPoints = null!;

    /// <summary>How many parts of liquid are in this flask.</summary>
    public int value;

    private int _startValue;
    private float _startTurn;

    public Points() => Sound = null; // The puzzle plays the sounds.

    /// <summary>Whether this flask's last turn went back, which is clockwise. Always false without <see cref="isHasBlock"/>.</summary>
    public bool isOpposite { get; private set; }

    /// <summary>How far this flask is turned anticlockwise, from 0 to 359°. At 0, its mouth is at the top.</summary>
    internal int Angle => ((int)MathF.Round(Node.Turn) % 360 + 360) % 360;

    internal Vector2 Mouth => Along(ToMouth);

    /// <summary>
    /// The point before this flask's mouth where another flask's mouth has to be, so that liquid can flow from one to the other. Within the flasks' parent.
    /// </summary>
    internal Vector2 Beyond => Along(ToMouth + BeyondMouth);

    private Node Surface => currentsPoints.Children[0];

    /// <summary>Keeps the liquid level while this flask turns.</summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        currentsPoints.Parent!.Turn = -Node.Turn;
    }

    /// <summary>
    /// Returns the angle of this flask's next turn: <paramref name="step"/>, or -<paramref name="step"/>, which is clockwise, if the flask turns back.
    /// </summary>
    /// <param name="step">How far flasks turn at a tap, in degrees.</param>
    internal int NextStep(int step)
    {
        if (isHasBlock && Angle == Around(isOpposite ? rotateLock2 + step : rotateLock1 - step))
            isOpposite = !isOpposite;
        return isOpposite ? -step : step;
    }

    /// <summary>Remembers this flask's present angle and liquid, to which a reset puts it back.</summary>
    internal void SaveStart()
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

    /// <summary>Sets how many parts of liquid are in this flask: 0 to <see cref="Full"/>.</summary>
    internal void Fill(int parts)
    {
        value = parts;
        Surface.Position = LevelOf(parts);
    }

    /// <summary>Sets how many parts of liquid are in this flask, like <see cref="Fill"/>, but lets the surface rise or sink slowly.</summary>
    internal Tween Flow(int parts)
    {
        value = parts;
        return Surface.MoveTo(LevelOf(parts), Vector2.Distance(Surface.Position, LevelOf(parts)) / FlowSpeed, Ease.Linear);
    }

    /// <summary>Returns the point within the flasks' parent that is this far from this flask's middle, in the direction of its mouth.</summary>
    private Vector2 Along(float distance)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Node.Turn));
        return Node.Position + distance * new Vector2(-sin, cos);
    }

    private static Vector2 LevelOf(int parts) => new(0, EmptyLevel + LevelOfPart * parts);

    private static int Around(int degrees) => (degrees % 360 + 360) % 360;
}
