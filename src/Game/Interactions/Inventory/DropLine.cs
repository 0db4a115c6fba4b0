using Engine;

namespace Quor_Common;

/// <summary>A remark that is shown when a certain thing is dropped on a certain object, and can't be used there, or not yet.</summary>
public sealed class DropLine
{
    /// <summary>Id of the kind of thing for which this remark is; -1: for any thing.</summary>
    [IdOf(typeof(InventoryObjects))]
    public int Thing = -1;

    /// <summary>The object on which the thing is dropped. Objects within it count, too. If it is null, the remark is never shown.</summary>
    public Node? Place;
    [TextKey]
    public string LocalizationText = "";
}
