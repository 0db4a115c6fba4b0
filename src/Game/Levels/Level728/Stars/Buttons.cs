using System.Numerics;
using Engine;

namespace Quor.Common.Quor_Level_Yrk_16_Puzzle_01;

/// <summary>A button of the star dial. Each press turns either the dial's disc or its ring by 45°.</summary>
public sealed class Buttons : Component, IPointerPress, ITouchable
{
    private const float PressSeconds = 0.25f, PressedScale = 0.9f;

    public Manager manager = null!;

    /// <summary>What this button turns: the disc or the ring of the star dial.</summary>
    public Node rotateObject = null!;

    public bool IsTouchable => manager.IsTouchable;

    public void OnPointerPress(Finger finger) => Press();

    private void Press()
    {
        if (!manager.AcceptsTouch(Press))
            return;
        Node.ScaleTo(PressedScale, PressSeconds).Then(() => Node.ScaleTo(Vector2.One, PressSeconds));
        manager.Turn(rotateObject);
    }
}
