using Engine;

namespace Quor.Common.Quor_Level_Yrk_8_Puzzle_01;

/// <summary>A lens: light passes when the slits of both its rings stand at its star.</summary>
public sealed class Depths : Component
{
    // The light in it, and on the way to the next one.
    public Node glow = null!;
    public Node glow2 = null!;

    // The outer and the inner ring, and where their slits have to stand.
    public Node pointer1 = null!;
    public Node pointer2 = null!;
    public int crtRot1;
    public int crtRot2;

    public bool isCrt { get; private set; }

    internal bool IsOpen() => Stands(pointer1, crtRot1) && Stands(pointer2, crtRot2);

    internal void Light(bool isLit)
    {
        isCrt = isLit;
        glow.IsOn = glow2.IsOn = isLit;
    }

    // A ring that has turned stands a hair beside its angle.
    private static bool Stands(Node ring, int angle) => MathF.Round(MathF.IEEERemainder(ring.Turn - angle, 360)) == 0;
}
