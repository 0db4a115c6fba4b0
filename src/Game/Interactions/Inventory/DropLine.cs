using Engine;

namespace Quor_Common;

/// <summary>What is said when a thing is dropped where it is of no use, or of none yet.</summary>
public sealed class DropLine
{
    /// <summary>Any thing if none is given.</summary>
    [IdOf(typeof(InventoryObjects))] public int Thing = -1;

    /// <summary>The object, or all that lies in it.</summary>
    public Node? Place;
    [TextKey] public string LocalizationText = "";
}
