using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

// Players drop a thing on what they see in the room, even if it has to be used in a close-up there.
public sealed partial class EveryLevelTests
{
    /// <summary>
    /// Finds on the way through the level which things are needed in which close-ups, now or later. Then drops each thing on the button that opens the close-up,
    /// with the level as it was at that moment. If the thing only went back, the player would give the right idea up.
    /// </summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void A_thing_dropped_where_a_close_up_needs_it_is_used_or_a_remark_leads_on(int level)
    {
        using var game = new GuidedLevel(level);
        var states = new SavedStates(game);
        var drops = new Dictionary<(int Thing, int CloseUp, bool IsEarly), int>(); // With the index of the saved state.
        foreach (WalkthroughLine line in Walkthrough.Of(level).Lines)
        {
            line.Await(game.Player);
            foreach ((int, int, bool) drop in game.IsOver ? [] : NeededInCloseUps(game.Level))
                drops.TryAdd(drop, states.Saves.Count - 1);
            line.Play(game.Player);
        }

        List<string> ignored = [];
        foreach (((int thing, int closeUp, _), int state) in drops)
        {
            states.RestartFrom(state);
            game.ReadAllLines();
            game.ClosePhone();
            game.Player.Wait(1);
            InventorySlot slot = game.Level.InventoryObjectManager!.FindInventoryObject(thing)!.InventorySlot!;
            Node opener = game.Level.ZoomShotManager!.FindZoomShot(closeUp)!.TriggerButton!.Node;
            game.Approach(opener.Name);
            if (!IsAnswered(game, slot, opener))
                ignored.Add($"{slot.Node.Name} on {opener.Name}");
        }

        Assert.Empty(ignored);
    }

    /// <summary>A remark of the level would be shown instead of the clue, or instead of the close-up with the lock.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void No_remark_keeps_a_thing_with_the_clue_to_a_lock_from_that_lock(int level)
    {
        using var game = new BuiltLevel(level);
        InventoryObjectManager things = game.Level.InventoryObjectManager!;
        Assert.Empty(
            from frame in things.Node.Scene!.FindAll<SolvingManager>()
            where frame.Clue != null
            from thing in things.InventoryObject
            where thing.HasInnerPanel && game.Level.InnerPanelManager!.FindInnerPanel(thing.InnerPanelIDToOpen)!.InnerPanel == frame.Clue
            from shot in game.Level.ZoomShotManager!.ZoomShots
            where frame.Node.IsWithin(shot.ZoomShotObject!)
            from line in things.DropLines
            where (line.Thing == -1 || line.Thing == thing.UniqueID)
                && (frame.Node.IsWithin(line.Place!) || shot.TriggerButton!.Node.IsWithin(line.Place!))
            select $"{thing.Name} on {line.Place!.Name}");
    }

    /// <summary>
    /// The ids of all things in the inventory that an object in a close-up needs, with the id of the close-up, if the player could open it now. IsEarly: the
    /// object can't use the thing yet.
    /// </summary>
    private static IEnumerable<(int Thing, int CloseUp, bool IsEarly)> NeededInCloseUps(BaseLevelManager level) =>
        from shot in level.ZoomShotManager!.ZoomShots
        where shot is { CanClick: true, TriggerButton: { IsTouchable: true, Node: { IsOn: true, Parent.Parent.Name: "Openers" } } }
        let view = shot.ZoomShotObject!
        from thing in level.InventoryObjectManager!.InventoryObject
        let slot = thing.InventorySlot!
        where slot.CurrentCount > 0 && !thing.HasInnerPanel
        let isUsable = view.FindAll<AnimatedObject>().Any(user => user.AcceptsNow(slot))
            || view.FindAll<FillableThing>().Any(user => user.Node.IsOn && user.AcceptsNow(slot))
        where isUsable || view.FindAll<AnimatedObject>().Any(user => user.AcceptsNowOrLater(slot))
        select (thing.UniqueID, shot.UniqueID, !isUsable);

    /// <summary>Drops a thing from the inventory on an object, and returns whether it is used or brings a remark within four seconds.</summary>
    private static bool IsAnswered(BuiltLevel game, InventorySlot slot, Node target)
    {
        int before = slot.CurrentCount;
        LocalizeText remark = game.Level.AlphaTextManager!.AlphaText!;
        remark.LocalizationKey = "";
        game.Player.App.RefreshDisplay();
        game.Player.Drag(game.Player.TouchPoint(slot.Node)!.Value, game.Player.TouchPoint(target)!.Value);
        for (int i = 0; i < 40 && !IsSeen(); i++)
            game.Player.Wait(0.1f);
        return IsSeen();

        bool IsSeen() => slot.CurrentCount < before
            || (remark.LocalizationKey != "" && remark.LocalizationKey != slot.InventoryObject!.LocalizationText); // That is the thing's name.
    }
}
