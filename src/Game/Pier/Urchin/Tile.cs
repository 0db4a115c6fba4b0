using System.Numerics;
using Engine;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>A stone or rock on the board of Urchin Home: its pictures and animations. What it can do is decided by <see cref="UrchinRules"/>.</summary>
public sealed class Tile : Component, IDraggedPiece, IPointerPress, IPointerDrag, IPointerRelease, ITouchable
{
    public const float movSpeed = 15; // Units per second.
    public const float rotationSpeed = 900; // Degrees per second.

    private const float MinGrowDelay = 0.2f, MaxGrowDelay = 0.6f, SecondsToGrow = 0.3f, SecondsToWet = 0.15f;
    private const float LowestPlace = -20; // Y below which a falling stone can't be seen any more.

    public GameManager? Game;
    public Node? Groove; // Only this part turns, so that the light on the stone always comes from the same side.
    public Picture? Dry, Wet, Ground, Ring; // The groove, the groove on the road, the stone itself, and its ring, burrow or pool if it has one.
    public Node? Starfish;
    public Art? Loose, Set, Burrow, Pool; // Pictures of a stone that slides, of one that doesn't, and of the ends of the road.
    public List<Art> Rocks = [];
    public Art? Straight, StraightWet, Corner, CornerWet, End, EndWet; // Pictures for Dry and Wet, by the shape of the groove.

    public bool rotating;

    private bool _isWet;

    /// <summary>What this stone is, with the sides that its groove joins now.</summary>
    public Stone Stone { get; private set; }
    public bool isStartTile => Has(Stone.Start);
    public bool isGoalTile => Has(Stone.Goal);
    public bool isFixed => Has(Stone.Stuck);

    /// <summary>Whether this is a rock, which has no groove.</summary>
    public bool isSolid => !Has(Stone.Sides);
    public bool isRotatable => Has(Stone.Turns);

    /// <summary>Whether the stone belongs to the road that begins at the urchin. Its groove is shown full of water then.</summary>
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

    /// <summary>Whether the stone has its full size. It grows to that when the level begins.</summary>
    public bool HasAppeared => Node.Scale == Vector2.One;

    public bool IsTouchable => isRotatable || !isFixed;

    public bool CanMove => ReachablePlaces.Any();

    public IEnumerable<Vector2> ReachablePlaces => Game!.ReachablePlacesOf(this);

    public float PlaceReach => Game!.CellSize / 2;

    public bool IsChangedByTap => isRotatable;

    public void OnPointerPress(Finger finger) => Game!.Hold(this);

    public void OnPointerDrag(Finger finger) => Game!.CheckClickPosition(finger);

    public void OnPointerRelease(Finger finger) => Game!.LetGo(finger);

    /// <summary>Sets what this stone is, and its pictures.</summary>
    /// <param name="size">Size of a cell, in units.</param>
    public void Init(Stone stone, float size)
    {
        Stone = stone;
        foreach (Picture picture in Node.FindAll<Picture>())
            picture.Node.Size = new Vector2(size);
        Ground?.Art = isSolid ? Rocks[App.Random.Next(Rocks.Count)] : isFixed ? Set : Loose;
        Ring?.Node.IsOn = isRotatable || isStartTile || isGoalTile;
        if (isStartTile || isGoalTile)
        {
            Ring?.Art = isStartTile ? Burrow : Pool;
            Ring?.Node.Index = int.MaxValue; // Above the groove, which ends under it.
        }

        Starfish?.IsOn = Has(Stone.Starfish);
        Groove?.IsOn = !isSolid;
        Wet?.Node.Alpha = 0;
        LayGroove(stone & Stone.Sides);
    }

    /// <summary>
    /// At the start of a level, lets the stone grow from nothing after a short random delay. Those of the urchin and its pool are there at once.
    /// </summary>
    public void Appear()
    {
        if (isStartTile || isGoalTile)
            return;
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, SecondsToGrow, Ease.OutBack).After(Between(MinGrowDelay, MaxGrowDelay));
    }

    /// <summary>Turns the stone by a quarter clockwise. Does nothing while it is turning.</summary>
    public void BeginRotation()
    {
        if (rotating)
            return;
        rotating = true;
        Stone = UrchinRules.Turned(Stone);
        Groove!.TurnBy(-90, 90 / rotationSpeed, Ease.Linear).Then(() => rotating = false);
    }

    /// <summary>Lets the stone jump up and fall off the board. Called after a win for all stones that don't belong to the road.</summary>
    public void Leave()
    {
        Node.Order += 10;
        Node.Add(new Collider { Circle = 0.1f, IsTrigger = true }); // Bodies need a collider. This one touches nothing.
        Node.Add(new Body
        {
            Velocity = new Vector2(Between(2, 6) * (Node.WorldPosition.X > 0 ? -1 : 1), Between(4, 8)),
            Spin = 360,
        });
        Run(HideWhenFallen());
    }

    private bool Has(Stone what) => (Stone & what) != 0;

    private float Between(float low, float high) => float.Lerp(low, high, App.Random.NextSingle());

    /// <summary>Sets the picture of the stone's groove, and turns it so that it joins these sides of the cell.</summary>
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

    private IEnumerator<Wait?> HideWhenFallen()
    {
        yield return Wait.Until(() => Node.WorldPosition.Y < LowestPlace);
        Node.Hide();
    }
}
