using System.Numerics;
using Engine;

namespace Quor.ExtraPuzzle_2;

/// <summary>A tart, or a stale bun. It falls, and vanishes when it is sold.</summary>
public sealed class Colors : Component
{
    private const float Near = 0.1f;

    public Manager? manager;
    public int ColorCode; // Its filling.
    public bool isBlock; // A bun: nobody buys it.
    public Node? Effect;
    public Picture? spriteRenderer;
    public Point? targetPoint;
    public bool isMoving;
    public Colors? up, left, right, down; // When somebody last looked.

    private Vector2 _startPos;

    public void getNeighbours()
    {
        up = getData(Vector2.UnitY);
        down = getData(-Vector2.UnitY);
        left = getData(-Vector2.UnitX);
        right = getData(Vector2.UnitX);
    }

    /// <returns>What lies beside it there, if anything does. The nearest thing on the way is this one itself.</returns>
    public Colors? getData(Vector2 direction) =>
        App.Physics.AllOnRay(Node.WorldPosition, direction, 1, manager!.colorMask) is [_, var next, ..] ? next.Collider.Node.Get<Colors>() : null;

    public void startFall()
    {
        if (targetPoint is not { } target)
            return;
        if (Vector2.Distance(Node.WorldPosition, target.Node.WorldPosition) > Near)
            Run(move(target));
        else
            Node.WorldPosition = target.Node.WorldPosition;
    }

    public void fadeOutEffect() => Run(FadeOut());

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
        while (Vector2.Distance(Node.WorldPosition, place) is > Near and var way)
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
