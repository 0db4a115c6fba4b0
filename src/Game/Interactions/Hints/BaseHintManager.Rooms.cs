// Finds out in which room the player can follow a hint, and whether they can get there. Showing a hint can change to its room, and that must not lead through a
// door that is still locked.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    private (int From, int To, Node Button)[]? _exits; // All buttons that lead from one room to another, also those that are still hidden.

    /// <summary>Returns the index of the room where the player can follow a hint; -1 if that is possible in every room.</summary>
    private int RoomFor(HintClueObjects hint)
    {
        // The player can see a thing in the inventory from every room.
        bool isInInventory = hint is { HintType: HintType.InnerPanel, InventoryObjectUniqueID: not -1 };
        int room = isInInventory ? -1 : BackgroundOf(HintClueObjects.FindIndex(other => other.UniqueID == hint.UniqueID));
        return room != -1 ? room : RoomOf(FindPressable(TargetOf(hint)));
    }

    /// <summary>Returns the index of the room to which a hint belongs; -1 if it belongs to none.</summary>
    /// <param name="row">Index of the hint in <see cref="HintClueObjects"/>.</param>
    private int BackgroundOf(int row)
    {
        for (int i = 0; i < HintBGStartIndex.Length - 1; i++)
        {
            if (row >= HintBGStartIndex[i] && row < HintBGStartIndex[i + 1])
                return i;
        }

        return -1;
    }

    /// <summary>
    /// Whether the player can get to a room now. False only if buttons lead there, but the player can't reach one: they are still hidden, or in rooms where the
    /// player can't go.
    /// </summary>
    /// <param name="room">-1 for every room.</param>
    private bool CanReach(int room)
    {
        if (!Array.Exists(Exits, exit => exit.To == room))
            return true;
        HashSet<int> reached = [BaseLevelManager.CurrentBGIndex];
        for (int before = 0; before < reached.Count && !reached.Contains(room);)
        {
            before = reached.Count;
            reached.UnionWith(Exits.Where(exit => reached.Contains(exit.From) && IsOpen(exit.Button)).Select(static exit => exit.To).ToArray());
        }

        return reached.Contains(room);
    }

    private (int From, int To, Node Button)[] Exits => _exits ??=
    [
        .. from button in Node.Scene!.FindAll<Button>()
           from call in ((ISceneEvent)button.OnClick).Authored
           where call is { MethodName: nameof(BaseLevelManager.ChangeToBG), Constant: int } && call.Target == BaseLevelManager
           select (RoomOf(button.Node), (int)call.Constant!, button.Node),
    ];

    /// <summary>Whether an exit is shown when the player is in its room.</summary>
    private bool IsOpen(Node exit)
    {
        Node? at = exit;
        while (at is { IsOn: true } && !BaseLevelManager.BGs.Contains(at))
            at = at.Parent;
        return at == null || BaseLevelManager.BGs.Contains(at);
    }
}
