// How pieces are pushed and how they fall, cell by cell.
using System.Numerics;

namespace Quor_Common.EyesBlade;

public sealed partial class Box
{
    /// <summary>
    /// The pushes of this piece that the neighbouring cells allow: into an empty cell, or into a chute. Whether the piece can be pushed at all
    /// (<see cref="canClick"/>) isn't considered: it may stick in glue.
    /// </summary>
    internal IEnumerable<YardPush> PossiblePushes => YardPush.Directions.Select(way => new YardPush(i, j, way)).Where(push =>
    {
        int row = i + push.Down, column = j + push.Right;
        return CanPush(row, column, push.Down, push.Right) || ChuteEndFrom(row, column) != null;
    });

    public void OnSwipeRight() => Push(0, 1);

    public void OnSwipeLeft() => Push(0, -1);

    public void OnSwipeDown() => Push(1, 0);

    /// <summary>
    /// Lets the piece fall as far as it can. If another one lies below it, applies that one's rule: on tar, for example, the piece sinks. Held by a crane, it
    /// stays.
    /// </summary>
    /// <returns>Whether it begins to fall.</returns>
    public bool movePlace()
    {
        if (isMagnified)
            return false;
        if (i < GameData.rows - 1 && !manager.isAnyObjectInCell(i + 1, j))
        {
            MoveTo(i + 1, j, Land);
            return true;
        }

        checkDownProperties();
        return false;
    }

    private void Push(int down, int right)
    {
        int row = i + down, column = j + right;
        if (CanPush(row, column, down, right))
        {
            MoveTo(row, column, Arrive);
            checkMagnetSwitchNull();
        }
        else
        {
            checkTeleBox(row, column);
        }
    }

    private bool CanPush(int row, int column, int down, int right)
    {
        if (!GameData.IsOnBoard(row, column) || manager.isAnyObjectInCell(row, column))
            return false;
        Box? prop = manager.getPropsBox(row, column);
        return down > 0 ? prop == null && !isMagnified : !(right > 0 ? prop is { isRightBlock: true } : prop is { isLeftBlock: true });
    }

    /// <summary>
    /// Moves the piece to a cell. For the rules it is there at once; on the screen it slides there, and <paramref name="then"/> is called at the end.
    /// </summary>
    /// <param name="row">From 0 at the top.</param>
    private void MoveTo(int row, int column, Action then)
    {
        _moveFrom = GridPosition;
        manager.removeValuesFromMatrix(this);
        manager.setValuesDataOnMatrix(this, row, column);
        double seconds = Vector2.Distance(_moveFrom, new Vector2(column, row)) * manager.SecondsPerCell;
        _moveStart = manager.Schedule.Now;
        _moveEnd = _moveStart + seconds;
        IsMoving = true;
        manager.movingObjects++;
        manager.Schedule.After(seconds, this, then);
    }

    private void Land()
    {
        Stop();
        if (!movePlace())
            manager.Settle();
    }

    private void Arrive()
    {
        Stop();
        manager.Settle();
    }

    private void Stop()
    {
        IsMoving = false;
        canClick = true; // If the piece lies on glue again, that holds it anew.
        manager.movingObjects--;
    }
}
