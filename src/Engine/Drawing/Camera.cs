using System.Numerics;

namespace Engine;

/// <summary>
/// Shows its scene with the object's position in the middle of the screen, and zooms. What lies in a <see cref="Canvas"/> isn't affected.
/// Positions of objects stay the same. Places on the screen, such as the pointer's, are converted by <see cref="Node.FromScreen"/>.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>
    /// Width of the part of the world that fills the screen, in units; 20 is usual in landscape games. If <see cref="Screen.HasSides"/>, more is seen.
    /// </summary>
    public float Width { get; set; } = 20;

    protected internal override void Enabled() => UpdateView();

    protected internal override void EachFrameLate() => UpdateView();

    protected internal override void Disabled()
    {
        Node.Scene!.ViewCentre = Vector2.Zero;
        Node.Scene.ViewZoom = 1;
    }

    /// <summary>Applies the camera's position and width at once. Otherwise that happens once a frame, just before drawing.</summary>
    public void UpdateView()
    {
        Node.Scene!.ViewCentre = Node.WorldPosition;
        Node.Scene.ViewZoom = App.Screen.BaseWidth / Screen.CanvasPerUnit / Width;
    }
}

/// <summary>Keeps its object, with all in it, in place on the screen, whatever the scene's camera shows.</summary>
public sealed class Canvas : Component;

public sealed partial class Node
{
    /// <summary>
    /// Converts a point on the screen, such as the pointer's, to the world in which this object lies. Both are in units, and differ only if the scene has a
    /// camera.
    /// </summary>
    public Vector2 FromScreen(Vector2 place) => IsOnCanvas ? place : (place / Scene!.ViewZoom) + Scene.ViewCentre;

    /// <summary>Converts a point on the screen, such as the pointer's, to a position within this object, as its children have it.</summary>
    public Vector2 FromScreenToLocal(Vector2 place) => FromWorld(FromScreen(place));

    /// <summary>Converts a point of the world in which this object lies to the point on the screen where it is seen, in units from the middle.</summary>
    public Vector2 ToScreen(Vector2 place) => IsOnCanvas ? place : (place - Scene!.ViewCentre) * Scene.ViewZoom;

    private bool IsOnCanvas => FindAbove<Canvas>() != null;
}
