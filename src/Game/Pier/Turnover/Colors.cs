using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>
/// A piece on the tray of Turnover: a tart, or a stale bun. Each time that the tray has turned, it falls to the lowest free place. Three tarts of one filling
/// that touch are sold, and vanish; buns are only in the way.
/// </summary>
public sealed class Colors : Component
{
    private const float ArrivalDistance = 0.1f; // Units from its place at which a falling piece has arrived.

    public Manager? manager;
    public int ColorCode; // The filling of a tart, from 1. Equal ones are sold together. Buns have 9, which no tart has.
    public bool isBlock; // Whether this is a bun.
    public Node? Effect; // Template of the crumbs that a sold tart leaves.
    public Picture? spriteRenderer;
    public Point? targetPoint; // Where the piece falls to, or has fallen to.
    public bool isMoving; // Whether the piece is falling or vanishing.
    public Colors? up, left, right, down; // The neighbours at the last call of getNeighbours. Null where there is none.

    private Vector2 _startPos;

    /// <summary>
    /// Sets <see cref="up"/>, <see cref="left"/>, <see cref="right"/> and <see cref="down"/> to the tarts and buns that now lie beside this one; null where
    /// none does.
    /// </summary>
    public void getNeighbours()
    {
        up = getData(Vector2.UnitY);
        down = getData(-Vector2.UnitY);
        left = getData(-Vector2.UnitX);
        right = getData(Vector2.UnitX);
    }

    /// <summary>Returns the tart or bun beside this one in a direction, as the player sees it; null if there is none.</summary>
    /// <param name="direction">Of length 1: up, down, left or right on the screen.</param>
    public Colors? getData(Vector2 direction) =>
        App.Physics.AllOnRay(Node.WorldPosition, direction, 1, manager!.colorMask) is [_, var next, ..] // The first hit is this piece.
            ? next.Collider.Node.Get<Colors>() : null;

    /// <summary>Lets the tart or bun fall to <see cref="targetPoint"/>, unless it is there already.</summary>
    public void startFall()
    {
        if (targetPoint is not { } target)
            return;
        if (Vector2.Distance(Node.WorldPosition, target.Node.WorldPosition) > ArrivalDistance)
            Run(move(target));
        else
            Node.WorldPosition = target.Node.WorldPosition;
    }

    /// <summary>Lets the tart vanish, since it is sold. Then all pieces above it fall.</summary>
    public void fadeOutEffect() => Run(FadeOut());

    /// <summary>Shows the tart or bun where it lay at the beginning of the level, also if it was sold.</summary>
    public void resetColors()
    {
        StopRoutines();
        isMoving = false;
        Node.Alpha = 1;
        Node.Position = _startPos;
        Node.Show();
    }

    protected override void Enabled()
    {
        if (isBlock)
            manager!.setBlocks(this);
        else
            manager!.setColors(this);
        resetColors();
    }

    protected override void Created() => _startPos = Node.Position;

    private IEnumerator<Wait?> move(Point target)
    {
        isMoving = true;
        Vector2 place = target.Node.WorldPosition;
        while (Vector2.Distance(Node.WorldPosition, place) is > ArrivalDistance and var way)
        {
            Node.WorldPosition = Vector2.Lerp(Node.WorldPosition, place, Math.Min(1, manager!.fallSpeed * Time.Delta / way));
            yield return null;
        }

        Node.WorldPosition = place;
        spriteRenderer!.Node.PunchScale(0.2f, 0.1f);
        manager!.Play(Manager.LandSound);
        isMoving = false;
        if (!manager.isMoving)
            manager.startMatches();
    }

    private IEnumerator<Wait?> FadeOut()
    {
        isMoving = true;
        for (float time = 0; time < manager!.fadeOutDuration; time += Time.Delta)
        {
            Node.Alpha = 1 - (time / manager.fadeOutDuration);
            yield return null;
        }

        Node.Alpha = 0;
        manager.Play(Manager.SoldSound);
        Node effect = Effect!.Copy(manager.MainParent);
        effect.WorldPosition = Node.WorldPosition;
        effect.Show();
        isMoving = false;
        Node.Hide();
        if (!manager.isMoving)
            manager.triggerFall();
    }
}
