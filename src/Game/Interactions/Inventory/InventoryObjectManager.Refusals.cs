using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>Says something about each thing that was dropped in vain.</summary>
public partial class InventoryObjectManager
{
    private static readonly string[] _tooEarlyTexts = ["Drop_Early0", "Drop_Early1", "Drop_Early2"];
    private static readonly string[] _wrongObjectTexts = ["Drop_Wrong0", "Drop_Wrong1", "Drop_Wrong2", "Drop_Wrong3"];
    private static readonly string[] _nothingThereTexts = ["Drop_Nowhere0", "Drop_Nowhere1"];

    private const string WrongPlaceText = "Drop_Elsewhere"; // The right thing on the wrong part of the right object.

    private int _textCount;

    /// <summary>The level's own words. The first that fits is said, in place of what the object says to any wrong thing.</summary>
    public List<DropLine> DropLines = [];

    public DropLine? LineFor(InventorySlot slot, Node? place) => place == null ? null
        : DropLines.Find(line => (line.Thing == -1 || line.Thing == slot.InventoryObject?.UniqueID) && line.Place != null && place.IsWithin(line.Place));

    internal void ShowRefusal(InventorySlot slot, Vector2 place)
    {
        Node? target = App.Pointer.DropTargetAt(place, slot.Node);
        if ((LineFor(slot, App.Pointer.At(place)) ?? LineFor(slot, target)) is { } line)
            BaseLevelManager.ShowAlphaText(line.LocalizationText);
        else if (target?.Get<AnimatedObject>()?.AcceptsNow(slot) == true)
            BaseLevelManager.ShowAlphaText(WrongPlaceText);
        else if (!slot.IsAnswered)
            BaseLevelManager.ShowAlphaText(NextText(target?.Get<AnimatedObject>()?.AcceptsNowOrLater(slot) == true ? _tooEarlyTexts : IsObject(target ?? App.Pointer.HandlerAt(place)) ? _wrongObjectTexts : _nothingThereTexts));
    }

    private static bool IsObject(Node? node) => node != null && node.Get<IPointerGround>() == null;

    /// <summary>Never the same twice in a row.</summary>
    private string NextText(string[] keys) => keys[_textCount++ % keys.Length];
}
