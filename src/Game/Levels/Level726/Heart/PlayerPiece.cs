using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>The heart in the puzzle of the sentry's heart (<see cref="RotatingManager"/>). Once the ball has touched it, it moves with the ball.</summary>
public sealed class PlayerPiece : Component, ITriggerHandler
{
    public RotatingManager rotatingManager = null!;

    /// <summary>The ball, which takes this heart along. When they touch, the heart becomes the ball's child, not the other way round.</summary>
    public Node? assignedChild;

    /// <summary>Tag that the ball must have to take this heart along.</summary>
    public string requiredTag = "Player";

    /// <summary>Whether this piece, the heart, moves with the ball, because the ball has touched it.</summary>
    public bool childAttached { get; private set; }

    public void OnTriggerEnter(Collider other)
    {
        if (childAttached || other.Node != assignedChild || other.Node.Tag != requiredTag)
            return;
        rotatingManager.audioManager?.StartPlayingAudio(2);
        AttachToBall();
    }

    public void OnTriggerExit(Collider other) { }

    internal void AttachToBall()
    {
        childAttached = true;
        Node.SetParent(assignedChild);
        Node.Position = Vector2.Zero;
    }

    /// <summary>Separates this heart from the ball, and makes the heart a part of the board again.</summary>
    internal void Detach()
    {
        childAttached = false;
        Node.SetParent(rotatingManager.Node);
    }
}
