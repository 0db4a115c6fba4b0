using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>A stone on the table, as it looks. What it can do is up to the <see cref="UrchinRules"/>.</summary>
public sealed class Tile : Component, IDraggedPiece, IPointerPress, IPointerDrag, IPointerRelease, ITouchable
{
    public const float movSpeed = 15; // Units per second.
    public const float rotationSpeed = 900; // Degrees per second.

    private const float SecondsToGrow = 0.3f, SecondsToWet = 0.15f;
    private const float LowestPlace = -20;

    public GameManager? Game;
    public Node? Groove; // It turns; the light on the stone doesn't.
    public Picture? Dry, Wet, Ground, Ring;
    public Node? Starfish;
    public Art? Loose, Set, Burrow, Pool;
    public List<Art> Rocks = [];
    public Art? Straight, StraightWet, Corner, CornerWet, End, EndWet;

    public bool rotating;

    private bool _isWet;

    public Stone Stone { get; private set; }
    public bool isStartTile => Has(Stone.Start);
    public bool isGoalTile => Has(Stone.Goal);
    public bool isFixed => Has(Stone.Stuck);
    public bool isSolid => !Has(Stone.Sides);
    public bool isRotatable => Has(Stone.Turns);

    /// <summary>On the road that begins at the start.</summary>
    public bool connected
    {
        get => _isWet;
        set
        {
            if (_isWet == value)
                return;
            _isWet = value;
            Wet?.Node.FadeTo(value ? 1 : 0, SecondsToWet);
        }
    }

    /// <summary>It has come up.</summary>
    public bool IsHere => Node.Scale == Vector2.One;

    public bool IsTouchable => isRotatable || !isFixed;

    public bool CanMove => ReachablePlaces.Any();

    public IEnumerable<Vector2> ReachablePlaces => Game!.PlacesFor(this);

    public float PlaceReach => Game!.CellSize / 2;

    public bool IsChangedByTap => isRotatable;

    public void OnPointerPress(Finger finger) => Game!.Hold(this);

    public void OnPointerDrag(Finger finger) => Game!.CheckClickPosition(finger);

    public void OnPointerRelease(Finger finger) => Game!.LetGo(finger);

    public void Be(Stone stone, float size)
    {
        Stone = stone;
        foreach (Picture picture in Node.FindAll<Picture>())
            picture.Node.Size = new Vector2(size);
        Ground?.Touch = IsTouchable;
        Ground?.Art = isSolid ? Rocks[App.Random.Next(Rocks.Count)] : isFixed ? Set : Loose;
        Ring?.Node.IsOn = isRotatable || isStartTile || isGoalTile;
        if (isStartTile || isGoalTile)
        {
            Ring?.Art = isStartTile ? Burrow : Pool;
            Ring?.Node.Index = int.MaxValue; // The groove ends there.
        }

        Starfish?.IsOn = Has(Stone.Starfish);
        Groove?.IsOn = !isSolid;
        Wet?.Node.Alpha = 0;
        LayGroove(stone & Stone.Sides);
    }

    /// <summary>Stones come up one after the other.</summary>
    public void Appear()
    {
        if (isStartTile || isGoalTile)
            return;
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, SecondsToGrow, Ease.OutBack).After(App.Random.NextSingle() * 0.4f);
    }

    /// <summary>A quarter clockwise.</summary>
    public void BeginRotation()
    {
        if (rotating)
            return;
        rotating = true;
        Stone = UrchinRules.Turned(Stone);
        Groove!.TurnBy(-90, 90 / rotationSpeed, Ease.Linear).Then(() => rotating = false);
    }

    /// <summary>What isn't needed any more jumps off the table.</summary>
    public void Leave()
    {
        Node.Order += 10;
        Node.Add(new Collider { Circle = 0.1f, IsTrigger = true }); // It meets nothing.
        Node.Add(new Body
        {
            Velocity = new Vector2(Between(2, 6) * (Node.WorldPosition.X > 0 ? -1 : 1), Between(4, 8)),
            Spin = 360,
        });
        Run(RestBelow());
    }

    private bool Has(Stone what) => (Stone & what) != 0;

    private float Between(float low, float high) => float.Lerp(low, high, App.Random.NextSingle());

    private void LayGroove(Stone sides)
    {
        (Art? dry, Art? wet, Stone drawn) = sides switch
        {
            Stone.North or Stone.East or Stone.South or Stone.West => (End, EndWet, Stone.North),
            (Stone.North | Stone.South) or (Stone.East | Stone.West) => (Straight, StraightWet, Stone.North | Stone.South),
            _ => (Corner, CornerWet, Stone.North | Stone.East),
        };
        Dry?.Art = dry;
        Wet?.Art = wet;
        for (int quarters = 0; quarters < 4 && !isSolid; quarters++, drawn = UrchinRules.Turned(drawn))
        {
            if (drawn != sides)
                continue;
            Groove!.Turn = -90 * quarters;
            return;
        }
    }

    private IEnumerator<Wait?> RestBelow()
    {
        yield return Wait.Until(() => Node.WorldPosition.Y < LowestPlace);
        Node.Hide();
    }
}
