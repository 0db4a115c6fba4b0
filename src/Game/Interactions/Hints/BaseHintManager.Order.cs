// Completes the list of hints as the scene has written it.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>
    /// Lets each hint without a <see cref="HintClueObjects.NextHintID"/> lead to the next one in the list, and the last one to itself. Then sorts the hints by
    /// room, those without a room last. A scene that sets <see cref="HintBGStartIndex"/> keeps its own order.
    /// </summary>
    /// <param name="rooms">The level's rooms: <see cref="BaseLevelManager.BGs"/>.</param>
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
