using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A close-up: a part of a room, seen from near. It opens in a frame over the room.</summary>
public sealed class ZoomShots : CloseUpRecord
{
    public delegate void onZoomShotProcessCompleted();

    /// <summary>Object into which the close-up shrinks when it closes. If the scene doesn't set it, it is the button that opens the close-up.</summary>
    public Node? OriginTransform;

    /// <summary>The object that is shown while the close-up is open.</summary>
    public Node? ZoomShotObject;

    /// <summary>Raised when the close-up has opened, and when the player comes back to it from another one.</summary>
    public SceneEvent OnZoomShotOpened = new();

    /// <summary>Raised when the close-up has closed, but not if it has only made way for another one.</summary>
    public SceneEvent OnZoomShotClosed = new();
    public onZoomShotProcessCompleted? OnZoomShotProcessCompleted;

    internal override Node? View => ZoomShotObject;

    internal Vector2 Origin => (OriginTransform ?? TriggerButton?.Node)?.WorldPosition ?? Vector2.Zero;

    public void SetZoomShotState(bool value) => ZoomShotObject?.IsOn = value;

    /// <summary>
    /// Sets whether the button that opens the close-up can be used. Either way, the first object that lies on the button is hidden, such as a glint.
    /// </summary>
    public override void SetTriggerButtonState(bool value)
    {
        base.SetTriggerButtonState(value);
        if (TriggerButton?.Node.Children is [var first, ..])
            first.Hide();
    }
}
