using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A close-up of a part of the room.</summary>
public sealed class ZoomShots : CloseUpRecord
{
    public delegate void onZoomShotProcessCompleted();

    /// <summary>Where it goes when it closes; its button if none is given.</summary>
    public Node? OriginTransform;
    public Node? ZoomShotObject;

    public SceneEvent OnZoomShotOpened = new();
    public SceneEvent OnZoomShotClosed = new();
    public onZoomShotProcessCompleted? OnZoomShotProcessCompleted;

    internal override Node? View => ZoomShotObject;

    internal Vector2 Origin => (OriginTransform ?? TriggerButton?.Node)?.WorldPosition ?? Vector2.Zero;

    public void SetZoomShotState(bool value) => ZoomShotObject?.IsOn = value;

    /// <summary>What lies on the button, such as a glint, goes with the first change.</summary>
    public override void SetTriggerButtonState(bool value)
    {
        base.SetTriggerButtonState(value);
        if (TriggerButton?.Node.Children is [var first, ..])
            first.Hide();
    }
}
