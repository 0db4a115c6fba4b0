using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

// Ways that don't depend on the walkthrough's order: through doors, and by opening close-ups, panels and puzzles.
public sealed partial class GuidedLevel
{
    private const int MaxDoors = 15;

    /// <summary>Whether the player has the thing that a line needs, and could go to where it is done.</summary>
    public bool CanDo(WalkthroughLine line)
    {
        if (IsOver)
            return false;
        string touched = line.Touched[0];
        return Level.InventoryObjectManager!.InventoryObject.Find(thing => thing.Name == touched) is { } thing
            ? IsHeld(thing) && (line.Dragged == null || FindReachable(line.Place!) != null)
            : FindReachable(touched) != null;
    }

    /// <summary>Whether a line touches a door to another room.</summary>
    public bool LeadsToRoom(WalkthroughLine line) => line.Tapped is { } name && Player.Find(name) is { } door
        && Level.BGs.Exists(room => DoorsTo(room)!.Contains(door));

    /// <summary>Goes to an object. Stops on the way if the player can't get there now.</summary>
    public void Approach(string name)
    {
        for (int i = 0; i < MaxDoors && !IsOver && FindReachable(name) is { } thing && WayThroughDoors(thing) is { } way; i++)
        {
            Player.App.RefreshDisplay();
            if (Player.TouchPoint(way) is { } place)
                Player.Tap(place);
            else
                ReadNextLine();
            Player.Wait(0.9f);
        }
    }

    /// <summary>Closes the phone. It stays open while the pointer rests on it.</summary>
    public void ClosePhone()
    {
        if (IsPhoneShown)
            BackKey.Press();
    }

    private static bool IsHeld(InventoryObjects thing) => thing.Collectables.Exists(static piece => piece is { IsCollected: true, ObjectLifeTime: not 0 });

    private Node? FindReachable(string name) => Player.FindAll(name).FirstOrDefault(node => IsReachable(node, []));

    /// <summary>Whether the player could go to an object now.</summary>
    /// <param name="asked">Places to which a way is being looked for already.</param>
    private bool IsReachable(Node node, HashSet<Node> asked)
    {
        foreach (Node place in node.WithOuter())
        {
            if (DoorsTo(place) is { } doors)
                return place.IsShown || (asked.Add(place) && doors.Any(door => IsReachable(door, asked)));
            if (!place.IsOn)
                return false;
        }

        return true;
    }

    /// <summary>What to touch next on the way to an object that can be reached; null if the player is there.</summary>
    private Node? WayThroughDoors(Node thing)
    {
        Node? place = thing.WithOuter().FirstOrDefault(place => DoorsTo(place) != null);
        if (place is not { IsShown: false })
            return CloseButtonBefore(thing) is { } close ? Player.FindTouchable(close) : null;
        Node? door = DoorsTo(place)!.FirstOrDefault(door => IsReachable(door, [place]));
        return door == null ? null : WayThroughDoors(door) ?? door;
    }

    /// <summary>Buttons that lead into a room, close-up, panel or puzzle, and things that open a panel; null if the object is no such place.</summary>
    private IEnumerable<Node>? DoorsTo(Node place)
    {
        int room = Math.Max(Level.BGs.IndexOf(place), Level.ZoomShots.IndexOf(place));
        if (room >= 0)
            return ButtonsThat(call => call.MethodName == nameof(BaseLevelManager.ChangeToBG) && room.Equals(call.Constant));
        if (Level.ZoomShotManager!.ZoomShots.Find(view => view.ZoomShotObject == place) is { } closeUp)
            return closeUp is { CanClick: true, TriggerButton: { Interactable: true } button } ? [button.Node] : [];
        if (Level.InnerPanelManager!.InnerPanels.Find(view => view.InnerPanel == place) is { } panel)
        {
            return panel is { CanClick: true, TriggerButton: { } button } ? [button.Node] : Level.InventoryObjectManager!.InventoryObject
                .Where(thing => thing.HasInnerPanel && thing.InnerPanelIDToOpen == panel.UniqueID && IsHeld(thing)).Select(static thing => thing.InventorySlot!.Node);
        }

        return place.Parent?.Get<PuzzleWindow>() is { } window ? ButtonsThat(call => (call.Target as Component)?.Node == window.Node) : null;

        IEnumerable<Node> ButtonsThat(Func<SceneCall, bool> doesThis) => Player.App.Scenes.Active.FindAll<Button>()
            .Where(button => ((ISceneEvent)button.OnClick).Authored.Any(doesThis)).Select(static button => button.Node);
    }
}
