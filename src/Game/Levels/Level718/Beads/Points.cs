using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_718;

/// <summary>A place for a bead: one of the clasp's four, or the dish on which beads are dyed.</summary>
public sealed class Points : Component
{
    private static readonly SKColor _grey = new(0x80, 0x80, 0x80);

    /// <summary>Belongs to the clasp, which wants a certain bead here.</summary>
    public bool isCheck;

    // The bead that it wants.
    public Light colorVal;
    public bool isGem;

    /// <summary>Shines when it has it.</summary>
    public Node? glow;

    /// <summary>Its rim, which takes the colour of a bead that is dyed right, whatever its shape.</summary>
    public Picture? sr;

    /// <summary>The bead that lies here.</summary>
    public Pieces? Bead { get; set; }

    public bool IsRight => Bead is { } bead && bead.Dye == colorVal && bead.IsGem == isGem;

    public void Look()
    {
        glow?.IsOn = isCheck && IsRight;
        sr?.Colour = isCheck && Bead is { } bead && bead.Dye == colorVal ? bead.Tint : _grey;
    }
}
