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

    private const string TwoThingsText = "Drop_Wrong0"; // For two things that don't belong together.
    private const string WrongPlaceText = "Drop_Elsewhere"; // For two things that belong on the same object, and for a thing on the wrong part of its object.
    private const string UnfinishedText = "Drop_Unfinished"; // For a part of the right thing, such as a mirror without its glass.

    private int _textCount;

    /// <summary>The level's own remarks about certain things on certain objects. The first one that fits is shown instead of any other remark.</summary>
    public List<DropLine> DropLines = [];

    /// <summary>Returns the level's own remark for a thing that is dropped on an object; null if there is none.</summary>
    /// <param name="slot">Slot of the thing.</param>
    /// <param name="target">The object; null if the thing was dropped on nothing.</param>
    public DropLine? LineFor(InventorySlot slot, Node? target) => target == null ? null
        : DropLines.Find(line => (line.Thing == -1 || line.Thing == slot.InventoryObject?.UniqueID) && line.Place != null && target.IsWithin(line.Place));

    /// <summary>Shows a remark about two things in the inventory that the player has tried in vain to put together.</summary>
    internal void ShowRefusal(InventorySlot slot, InventorySlot other)
    {
        bool belongTogether = Node.Scene!.FindAll<AnimatedObject>() // Such as a dye and a cloth that both go into one vat.
            .Any(user => user.AcceptsNowOrLater(slot) && user.AcceptsNowOrLater(other));
        BaseLevelManager.ShowAlphaText(belongTogether ? WrongPlaceText : TwoThingsText);
    }

    /// <summary>
    /// Shows a remark about a thing that can't be used where it was dropped. If the object there has shown one itself, that stays, unless the level has one for
    /// just this case (<see cref="DropLines"/>), or the thing belongs on another part of the object.
    /// </summary>
    /// <param name="slot">Slot of the thing.</param>
    /// <param name="place">Where it was dropped, in units from the middle of the screen.</param>
    /// <param name="isNeeded">Whether the caller knows that an object there needs the thing, but can't use it yet.</param>
    internal void ShowRefusal(InventorySlot slot, Vector2 place, bool isNeeded)
    {
        Node? target = App.Pointer.DropTargetAt(place, slot.Node);
        AnimatedObject? user = target?.Get<AnimatedObject>();
        if ((LineFor(slot, App.Pointer.At(place)) ?? LineFor(slot, target)) is { } line)
            BaseLevelManager.ShowAlphaText(line.LocalizationText);
        else if (user?.AcceptsNow(slot) == true)
            BaseLevelManager.ShowAlphaText(WrongPlaceText);
        else if (user != null && KindsMadeFrom(slot).Any(user.NeedsNowOrLater))
            BaseLevelManager.ShowAlphaText(UnfinishedText);
        else if (!IsAnswered())
            BaseLevelManager.ShowAlphaText(NextText(SharedTexts()));

        bool IsAnswered()
        {
            if (slot.InventoryObject is { HasInnerPanel: true }) // Was never lifted out of the inventory, so the object doesn't know of the drop.
            {
                user?.RaiseDroppedWrong(slot);
                target?.Get<DropAnswer>()?.Answer(slot);
            }

            return slot.IsAnswered;
        }

        string[] SharedTexts()
        {
            if (isNeeded || user?.AcceptsNowOrLater(slot) == true)
                return _tooEarlyTexts;
            if (!IsObject(target ?? App.Pointer.HandlerAt(place)))
                return _nothingThereTexts;
            return IsNeededLaterAt(slot, place) ? _tooEarlyTexts : _wrongObjectTexts;
        }
    }

    /// <summary>
    /// Returns the kinds of things that the player can still get by opening the slot's thing in the inventory, or by putting it into another one there, such as
    /// the whole mirror for its frame and for its glass.
    /// </summary>
    private IEnumerable<InventoryObjects> KindsMadeFrom(InventorySlot slot)
    {
        Node[] panels = [.. InventoryObject.Where(kind => kind == slot.InventoryObject || slot.FindUsers(PanelOf(kind)).Any()).Select(PanelOf).OfType<Node>()];
        return InventoryObject.Where(kind => kind.Collectables.Exists(piece => !piece.IsCollected
            && Array.Exists(panels, panel => piece.TriggerButton?.Node.IsWithin(panel) == true)));

        Node? PanelOf(InventoryObjects kind) => BaseLevelManager.InnerPanelManager?.FindInnerPanel(kind)?.InnerPanel;
    }

    /// <summary>
    /// Whether an object at a point on the screen needs the slot's thing, now or later, or one in a close-up that opens there. Hidden objects count, because
    /// the player may still have to reveal them; what lies behind an open close-up doesn't.
    /// </summary>
    /// <param name="point">In units from the middle of the screen.</param>
    internal bool IsNeededAt(InventorySlot slot, Vector2 point) => PlacesAt(slot, point).Any();

    /// <summary>
    /// Whether the thing belongs at a point on the screen, but the place is still hidden or completely covered by other objects, such as a winch whose close-up
    /// can't be opened yet.
    /// </summary>
    private bool IsNeededLaterAt(InventorySlot slot, Vector2 point) => PlacesAt(slot, point).Any(place => App.Pointer.PointOn(place) == null);

    /// <summary>
    /// Returns the objects at a point on the screen that need the slot's thing, now or later, and the buttons there of close-ups with such objects. They can be
    /// hidden, but don't lie behind an open close-up.
    /// </summary>
    private IEnumerable<Node> PlacesAt(InventorySlot slot, Vector2 point)
    {
        Node? layer = LayerAt(point);
        Node[] takers = [.. Node.Scene!.FindAll<AnimatedObject>().Where(thing => thing.AcceptsNowOrLater(slot)).Select(static thing => thing.Node)];
        IEnumerable<Node> openers = (BaseLevelManager.ZoomShotManager?.ZoomShots ?? [])
            .Where(shot => shot is { TriggerButton: not null, ZoomShotObject: { } view } && Array.Exists(takers, taker => taker.IsWithin(view)))
            .Select(static shot => shot.TriggerButton!.Node);
        return takers.Concat(openers).Where(thing => thing.Parent is { IsShown: true } && OutermostOf(thing) == layer
            && thing.FindAll<Area>().Any(area => area.Contains(Box.FromUnits(area.Node.FromScreenToLocal(point)))));
    }

    /// <summary>
    /// Returns the outermost object that holds what can be touched at a point on the screen, such as all rooms or all close-ups. The layer that blocks
    /// touches during a step doesn't count.
    /// </summary>
    internal Node? LayerAt(Vector2 point) => OutermostOf(App.Pointer.At(point, BaseLevelManager.AnimationCanvas));

    /// <summary>Returns the object of the scene, such as all rooms or all close-ups, that holds this one; null for null.</summary>
    internal static Node? OutermostOf(Node? node)
    {
        while (node?.Parent is { } outer)
            node = outer;
        return node;
    }

    private static bool IsObject(Node? node) => node != null && node.Get<IPointerGround>() == null;

    /// <summary>Returns one of several keys, each time the next, so that the same remark isn't shown twice in a row.</summary>
    private string NextText(string[] keys) => keys[_textCount++ % keys.Length];
}
