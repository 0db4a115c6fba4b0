using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_718;

/// <summary>A place for a glass bead: one of the four places of the lock, or the dish on which beads are dyed.</summary>
public sealed class Points : Component
{
    private static readonly SKColor _grey = new(0x80, 0x80, 0x80);

    /// <summary>True for the four places of the tray's lock, in each of which a certain bead must lie; false for the dish.</summary>
    public bool isCheck;

    // The colour and shape of the bead that must lie here.
    public Light colorVal;
    public bool isGem;

    /// <summary>Light that is shown while a bead of the right colour and shape lies here. Hidden as soon as the player lifts the bead.</summary>
    public Node? glow;

    /// <summary>
    /// This place's rim. If the bead that lies here has the right colour, the rim has it too, even if the bead's shape is wrong. Otherwise the rim is grey.
    /// </summary>
    public Picture? sr;

    /// <summary>The bead that lies here; null if there is none.</summary>
    public Pieces? Bead { get; set; }

    public bool IsRight => Bead is { } bead && bead.Dye == colorVal && bead.IsGem == isGem;

    public void UpdateLook()
    {
        glow?.IsOn = isCheck && IsRight;
        sr?.Colour = isCheck && Bead is { } bead && bead.Dye == colorVal ? bead.Tint : _grey;
    }
}
