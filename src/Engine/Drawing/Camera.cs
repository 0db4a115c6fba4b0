using System.Numerics;

namespace Engine;

/// <summary>
/// What its scene is seen through: it looks at its object's place. Whatever lies in a <see cref="Canvas"/> stays as it is.
/// The game counts in the world's units as ever; only places on the screen, such as the pointer's, need <see cref="Node.FromScreen"/>.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>How many units of the world the screen shows across.</summary>
    public float Width { get; set; } = 20;

    protected internal override void Enabled() => UpdateView();

    protected internal override void EachFrameLate() => UpdateView();

    protected internal override void Disabled()
    {
        Node.Scene!.ViewCentre = Vector2.Zero;
        Node.Scene.ViewZoom = 1;
    }

    /// <summary>Otherwise it does so at the end of each frame.</summary>
    public void UpdateView()
    {
        Node.Scene!.ViewCentre = Node.WorldPosition;
        Node.Scene.ViewZoom = App.Screen.BaseWidth / Screen.CanvasPerUnit / Width;
    }
}

/// <summary>Lies on the screen itself, wherever the scene's camera looks.</summary>
public sealed class Canvas : Component;

public sealed partial class Node
{
    /// <summary>Where a place on the screen, in units, lies in the world of this object.</summary>
    public Vector2 FromScreen(Vector2 place) => IsOnCanvas ? place : (place / Scene!.ViewZoom) + Scene.ViewCentre;

    /// <summary>Where a place in the world of this object is seen on the screen.</summary>
    public Vector2 ToScreen(Vector2 place) => IsOnCanvas ? place : (place - Scene!.ViewCentre) * Scene.ViewZoom;

    private bool IsOnCanvas => FindAbove<Canvas>() != null;
}
