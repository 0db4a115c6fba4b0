using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>An actor in the puzzle of the marks on the stage. The player drags him from place to place.</summary>
public sealed class SolvingPieceMoving : PushedPiece, IDraggedPiece
{
    private const float ShakeSeconds = 0.4f;

    public SolvingManger321 manager = null!;

    /// <summary>
    /// Name of the place where this actor stands: row and column from 0 at the upper left, such as 0,3. The scene sets the one where he starts.
    /// </summary>
    public string currentpoint = "";

    /// <summary>
    /// Names of the places that count as this actor's mark, where he has to end: row and column from 0 at the upper left, such as 0,3. A skip puts him on the
    /// first.
    /// </summary>
    public string[] WinPos = [];

    /// <summary>How many steps this actor has to take in all. After the last one, he must stand on his mark.</summary>
    public int pieceValue;

    /// <summary>How long a step takes, in seconds.</summary>
    public float moveSpeed = 0.25f;

    /// <summary>Light that is shown once this actor has reached his mark.</summary>
    public Node winChildObject = null!;

    /// <summary>The small lamps on this actor, one for each of his steps. With each step, the next one goes out, beginning with the first.</summary>
    public Node[] moveglow = [];

    /// <summary>Template of the footprints that this actor leaves at each place.</summary>
    public Node print = null!;

    private Tween? _shake;

    /// <summary>Name of the place where this actor starts: row and column from 0 at the upper left, such as 0,3.</summary>
    public string initialPoint { get; private set; } = "";

    /// <summary>How many steps this actor has taken.</summary>
    public int pieceStep { get; private set; }

    /// <summary>Names of the places where this actor has been, the first and the present one included.</summary>
    public List<string> visitedPoints { get; } = [];

    /// <summary>Whether this actor still has to walk. False once he has taken his last step and stands on his mark.</summary>
    public bool isMover { get; private set; } = true;

    /// <summary>Whether this actor stands on his mark now.</summary>
    public bool isInPos => WinPos.Contains(currentpoint);

    /// <summary>Whether the player can drag this actor. Also true while an actor is walking: the drag counts as soon as that one has arrived.</summary>
    public override bool IsTouchable => isMover && manager.IsInPlay;

    protected override LevelPuzzle Puzzle => manager;
    protected override float PlaceDistance => 2.1f;
    protected override float ShortestSwipe => App.Pointer.DragStart;

    internal void PutOnMark() => PutTo(WinPos[0], true);

    /// <summary>Puts this actor on a place at once, and forgets his steps.</summary>
    /// <param name="cell">Name of the place: row and column from 0 at the upper left, such as 0,3.</param>
    /// <param name="isDone">Whether that place is his mark, so that he needn't walk any more.</param>
    internal void PutTo(string cell, bool isDone)
    {
        currentpoint = cell;
        Node.WorldPosition = manager.grid.GetElement(cell)!.WorldPosition;
        pieceStep = 0;
        isMover = !isDone;
        winChildObject.IsOn = isDone;
        visitedPoints.Clear();
        visitedPoints.Add(cell);
        foreach (Node lamp in moveglow)
            lamp.IsOn = !isDone;
    }

    /// <summary>Leaves footprints where this actor stands.</summary>
    /// <param name="prints">The object that gets the footprints.</param>
    internal void LeavePrint(Node prints)
    {
        Node left = print.Copy(prints);
        left.WorldPosition = Node.WorldPosition;
        left.Show();
    }

    /// <summary>Counts a step of this actor, and notes the place to which it has led.</summary>
    /// <param name="cell">Name of the place: row and column from 0 at the upper left, such as 0,3.</param>
    internal void Arrive(string cell)
    {
        currentpoint = cell;
        visitedPoints.Add(cell);
        moveglow.ElementAtOrDefault(pieceStep)?.Hide();
        pieceStep++;
    }

    /// <summary>Marks this actor as done: he doesn't walk any more, and his light is shown.</summary>
    internal void Finish()
    {
        isMover = false;
        winChildObject.Show();
    }

    protected override void Created() => initialPoint = currentpoint;

    protected override void Tap(Vector2 point) { }

    /// <summary>Lets this actor take a step. If the next place isn't free, he only shakes.</summary>
    protected override bool TryMove(Vector2 direction)
    {
        if (manager.TryGo(this, direction switch { { X: > 0 } => "right", { X: < 0 } => "left", { Y: > 0 } => "up", _ => "down" }))
            return true;
        if (_shake is not { IsRunning: true }) // While the finger pulls him there, this is called each frame.
            _shake = Node.ShakeTurn(ShakeSeconds);
        return false;
    }
}
