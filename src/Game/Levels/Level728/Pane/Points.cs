using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>A point of the board, or of a shard, which has one for each point that it has to cover.</summary>
public sealed class Points : Component
{
    public Manager manager = null!;

    /// <summary>No shard covers it.</summary>
    public bool isEmpty { get; set; } = true;

    /// <summary>The point of the board under this one.</summary>
    public Points? getData() => App.Physics.At(Node.WorldPosition, manager.Ex1Layer)?.Node.Get<Points>();
}
