using Engine;

namespace Quor.Common.Quor_Level_Yrk_8_Puzzle_01;

/// <summary>A lens of the double lenses' puzzle. Light passes when its two rings are turned to <see cref="crtRot1"/> and <see cref="crtRot2"/>.</summary>
public sealed class Depths : Component
{
    // The light in the lens, and between it and the next one.
    public Node glow = null!;
    public Node glow2 = null!;

    // The outer and the inner ring, and the angles at which light passes, in degrees.
    public Node pointer1 = null!;
    public Node pointer2 = null!;
    public int crtRot1;
    public int crtRot2;

    /// <summary>Whether this lens is lit.</summary>
    public bool isCrt { get; private set; }

    /// <summary>Whether both rings of this lens are turned so that light passes.</summary>
    internal bool IsOpen() => IsAt(pointer1, crtRot1) && IsAt(pointer2, crtRot2);

    internal void Light(bool isLit)
    {
        isCrt = isLit;
        glow.IsOn = glow2.IsOn = isLit;
    }

    // Rounded, because a ring may stop a tiny fraction of a degree beside its angle.
    private static bool IsAt(Node ring, int angle) => MathF.Round(MathF.IEEERemainder(ring.Turn - angle, 360)) == 0;
}
