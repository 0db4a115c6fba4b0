using SkiaSharp;

namespace Engine;

/// <summary>An option in the open list of a <see cref="DropDown"/>.</summary>
internal sealed class DropDownRow : Widget, IPointerClick
{
    private static readonly SKColor _chosen = new(0xff, 0xd5, 0x8a, 70);

    public required DropDown Owner { get; init; }
    public required int Number { get; init; }
    public required Label Label { get; init; }
    public required Plate Plate { get; init; }

    public bool IsMarked
    {
        set => Plate.Colour = value ? _chosen : SKColors.Transparent;
    }

    public override bool CanFocus => false; // The drop-down handles the keys.

    protected override float PressScale => 1;

    public override void OnPointerEnter(Finger finger) => Owner.Mark(Number);

    public void OnPointerClick(Finger finger) => Owner.Choose(Number);
}

/// <summary>Covers the whole screen behind the open list of a <see cref="DropDown"/>, so that a touch beside the list only closes it.</summary>
internal sealed class DropDownShield : Area, IPointerPress
{
    public required DropDown Owner { get; init; }

    public void OnPointerPress(Finger finger)
    {
        if (finger.Hit == Node)
            Owner.Close();
    }

    /// <summary>
    /// Gives the focus back to the drop-down after a touch on the list has taken it, as by scrolling. Otherwise, Escape would close the page below.
    /// </summary>
    protected internal override void EachFrame()
    {
        if (!App.Pointer.IsDown && App.Keyboard.Focus == null)
            App.Keyboard.Focus = Owner;
    }
}
