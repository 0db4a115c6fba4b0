using Engine;

namespace Quor_Common;

/// <summary>What follows from the order in which a scene writes its hints.</summary>
public partial class BaseHintManager
{
    /// <summary>Brings the rows of each room together; those without a room come last.</summary>
    internal void Arrange(List<Node> rooms)
    {
        for (int i = 0; i < HintClueObjects.Count; i++)
        {
            if (HintClueObjects[i].NextHintID == -1)
                HintClueObjects[i].NextHintID = HintClueObjects[Math.Min(i + 1, HintClueObjects.Count - 1)].UniqueID;
        }

        if (HintBGStartIndex.Length > 0)
            return;
        HintClueObjects = [.. HintClueObjects.OrderBy(Room)];
        HintBGStartIndex = [.. Enumerable.Range(0, rooms.Count + 1).Select(room => HintClueObjects.Count(hint => Room(hint) < room))];

        int Room(HintClueObjects hint) => hint.Room != null && rooms.IndexOf(hint.Room) is >= 0 and var room ? room : rooms.Count;
    }
}
