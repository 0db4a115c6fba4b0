using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>The heart. It rides on the ball once that has touched it.</summary>
public sealed class PlayerPiece : Component, ITriggerHandler
{
    public RotatingManager rotatingManager = null!;

    /// <summary>The ball.</summary>
    public Node? assignedChild;
    public string requiredTag = "Player";

    public bool childAttached { get; private set; }

    public void OnTriggerEnter(Collider other)
    {
        if (childAttached || other.Node != assignedChild || other.Node.Tag != requiredTag)
            return;
        rotatingManager.audioManager?.StartPlayingAudio(2);
        Ride();
    }

    public void OnTriggerExit(Collider other) { }

    internal void Ride()
    {
        childAttached = true;
        Node.SetParent(assignedChild);
        Node.Position = Vector2.Zero;
    }

    /// <summary>Back on the board.</summary>
    internal void LetGo()
    {
        childAttached = false;
        Node.SetParent(rotatingManager.Node);
    }
}
