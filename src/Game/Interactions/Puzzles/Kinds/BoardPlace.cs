using Engine;

namespace Quor_Common;

/// <summary>A place on a puzzle's board, and the places next to it. A neighbour is null if a wall or the edge of the board is there.</summary>
public abstract class BoardPlace<T> : Component
    where T : BoardPlace<T>
{
    public T? up;
    public T? down;
    public T? left;
    public T? right;

    public IEnumerable<T> Neighbours => new[] { up, down, left, right }.OfType<T>();

    public T? Neighbour(Direction direction) => direction switch
    {
        Direction.Up => up,
        Direction.Left => left,
        Direction.Down => down,
        Direction.Right => right,
        _ => null,
    };
}

public enum Direction
{
    None,
    Up,
    Left,
    Down,
    Right,
}
