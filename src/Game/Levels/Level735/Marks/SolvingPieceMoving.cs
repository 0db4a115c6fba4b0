using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>An actor on his way to his mark. A drag takes him one step on.</summary>
public sealed class SolvingPieceMoving : Component, IPointerDrag, ITouchable, IDraggedPiece
{
    public SolvingManger321 manager = null!;

    /// <summary>The name of the place where he stands; in the scene, where he starts.</summary>
    public string currentpoint = "";

    /// <summary>Where he may end. A skip puts him on the first.</summary>
    public string[] WinPos = [];

    /// <summary>How many steps he takes.</summary>
    public int pieceValue;

    /// <summary>Seconds for one.</summary>
    public float moveSpeed = 0.25f;

    /// <summary>Shown when he stands right.</summary>
    public Node winChildObject = null!;

    /// <summary>A lamp for each step that is still to come.</summary>
    public Node[] moveglow = [];

    /// <summary>What he leaves behind.</summary>
    public Node print = null!;

    private bool _counts;

    public string initialPoint { get; private set; } = "";
    public int pieceStep { get; private set; }

    /// <summary>Where he has been, with his start.</summary>
    public List<string> visitedPoints { get; } = [];

    /// <summary>He isn't where he belongs yet.</summary>
    public bool isMover { get; private set; } = true;

    public bool isInPos => WinPos.Contains(currentpoint);

    public bool IsTouchable => isMover && !manager.isMoving;

    public void OnPointerDragBegin(Finger finger) => _counts = IsTouchable;

    public void OnPointerDrag(Finger finger) { }

    public void OnPointerDragEnd(Finger finger)
    {
        if (_counts)
            manager.Go(this, DirectionOf(finger.Position - finger.Start));
    }

    internal void GoHome() => PutTo(WinPos[0], true);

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

    internal void LeavePrint(Node prints)
    {
        Node left = print.Copy(prints);
        left.WorldPosition = Node.WorldPosition;
        left.Show();
    }

    internal void Arrive(string cell)
    {
        currentpoint = cell;
        visitedPoints.Add(cell);
        moveglow.ElementAtOrDefault(pieceStep)?.Hide();
        pieceStep++;
    }

    internal void Finish()
    {
        isMover = false;
        winChildObject.Show();
    }

    protected override void Created() => initialPoint = currentpoint;

    private static string DirectionOf(Vector2 drag) => MathF.Abs(drag.X) > MathF.Abs(drag.Y)
        ? drag.X > 0 ? "right" : "left"
        : drag.Y > 0 ? "up" : "down";
}
