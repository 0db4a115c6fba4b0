using Engine;

namespace Quor_Common;

/// <summary>An object in a level on which the player can use things from the inventory.</summary>
public interface IThingUser
{
    /// <summary>Whether the slot's thing is used if it is dropped now on the right part of the object: see <see cref="PlaceFor"/>.</summary>
    bool AcceptsNow(InventorySlot slot);

    /// <summary>
    /// The part of the object on which the thing must be dropped now; the object itself if any part will do, or if <see cref="AcceptsNow"/> is false.
    /// </summary>
    Node PlaceFor(InventorySlot slot);
}
