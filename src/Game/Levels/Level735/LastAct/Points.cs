using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>A place on the floor. A missing neighbour is the edge.</summary>
public sealed class Points : Component
{
    public Points? up;
    public Points? down;
    public Points? left;
    public Points? right;

    /// <summary>Who stands here.</summary>
    public Pieces? currentPiece { get; internal set; }

    public bool isFull => currentPiece != null;

    /// <summary>In the order in which partners are looked for.</summary>
    public IEnumerable<Points> Neighbours => new[] { up, down, left, right }.OfType<Points>();

    public Points? Neighbour(string direction) => direction switch
    {
        "Up" => up,
        "Down" => down,
        "Left" => left,
        "Right" => right,
        _ => null,
    };
}
