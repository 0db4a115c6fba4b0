using System.Numerics;
using Engine;

namespace Quor_Common;

// Remarks about things that were dropped where they can't be used.
public partial class InventoryObjectManager
{
    // Keys of the remarks that all levels share.
    private static readonly string[] _tooEarlyTexts = ["Drop_Early0", "Drop_Early1", "Drop_Early2"];
    private static readonly string[] _wrongObjectTexts = ["Drop_Wrong0", "Drop_Wrong1", "Drop_Wrong2", "Drop_Wrong3"];
    private static readonly string[] _nothingThereTexts = ["Drop_Nowhere0", "Drop_Nowhere1"];

    private const string WrongPlaceText = "Drop_Elsewhere"; // For the right thing on the wrong part of the right object.

    private int _textCount;

    /// <summary>The level's own remarks about certain things on certain objects. The first one that fits is shown instead of any other remark.</summary>
    public List<DropLine> DropLines = [];

    /// <summary>Returns the level's own remark for a thing that is dropped on an object; null if there is none.</summary>
    /// <param name="slot">Slot of the thing.</param>
    /// <param name="target">The object; null if the thing was dropped on nothing.</param>
    public DropLine? LineFor(InventorySlot slot, Node? target) => target == null ? null
        : DropLines.Find(line => (line.Thing == -1 || line.Thing == slot.InventoryObject?.UniqueID) && line.Place != null && target.IsWithin(line.Place));

    /// <summary>
    /// Shows a remark about a thing that can't be used where it was dropped. If the object there has shown one itself, that stays, unless the level has one for
    /// just this case (<see cref="DropLines"/>), or the thing belongs on another part of the object.
    /// </summary>
    /// <param name="slot">Slot of the thing.</param>
    /// <param name="place">Where it was dropped, in units from the middle of the screen.</param>
    internal void ShowRefusal(InventorySlot slot, Vector2 place)
    {
        Node? target = App.Pointer.DropTargetAt(place, slot.Node);
        if ((LineFor(slot, App.Pointer.At(place)) ?? LineFor(slot, target)) is { } line)
            BaseLevelManager.ShowAlphaText(line.LocalizationText);
        else if (target?.Get<AnimatedObject>()?.AcceptsNow(slot) == true)
            BaseLevelManager.ShowAlphaText(WrongPlaceText);
        else if (!slot.IsAnswered)
            BaseLevelManager.ShowAlphaText(NextText(SharedTexts()));

        string[] SharedTexts()
        {
            if (target?.Get<AnimatedObject>()?.AcceptsNowOrLater(slot) == true)
                return _tooEarlyTexts;
            return IsObject(target ?? App.Pointer.HandlerAt(place)) ? _wrongObjectTexts : _nothingThereTexts;
        }
    }

    private static bool IsObject(Node? node) => node != null && node.Get<IPointerGround>() == null;

    /// <summary>Returns one of several keys, each time the next, so that the same remark isn't shown twice in a row.</summary>
    private string NextText(string[] keys) => keys[_textCount++ % keys.Length];
}
