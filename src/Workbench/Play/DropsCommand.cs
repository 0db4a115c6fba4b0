using System.Globalization;
using Engine;
using Game.Rehearsals;
using Quor_Common;
using Workbench.Build;
using Zeph;

namespace Workbench.Play;

/// <summary>Plays a level by its walkthrough, and lists what could be dropped in vain meanwhile without an answer of the level's own.</summary>
internal static class DropsCommand
{
    private const string TooEarly = "belongs there later", NotThere = "belongs there later; the object isn't there yet, so name one that is", Wrong = "wrong";

    public static int Run(string[] args)
    {
        if (args is not [var name] || !int.TryParse(name, CultureInfo.InvariantCulture, out int level))
            throw new AuthorException("Which level? Such as: 720");
        ProjectFolder project = ProjectFolder.Find();
        string scene = UtilityClass.GetCurrentSceneName(level);
        ContentBuild.Require(project, scene);
        string file = Path.Combine(project.Content, "levels", name, "walkthrough.play");
        using var rehearsal = new Rehearsal(project.Built, scene);
        ScriptedPlayer player = rehearsal.Player;
        var found = new SortedDictionary<(string Place, string Thing), string>();
        Survey? survey = null;
        player.Touching += (_, _) =>
        {
            survey ??= player.App.Scenes.Find<BaseLevelManager>() is { } level ? new Survey(player, level) : null;
            foreach ((string place, string thing, string why) in survey?.Unanswered() ?? [])
            {
                if (why != Wrong || !found.ContainsKey((place, thing)))
                    found[(place, thing)] = why; // What is too early says more about a drop than that it is wrong.
            }
        };
        PlayScript.Read(file).Play(player, Path.GetDirectoryName(file)!);

        Console.WriteLine($"in InventoryObjectManager\n  DropLines [Thing Place LocalizationText]");
        foreach (((string place, string thing), string why) in found)
            Console.WriteLine($"    {thing,-14} {place,-20} L{level}_? // {why}");
        return 0;
    }

    /// <summary>Players go their own ways: whatever was to be had by now may be dropped wherever they have been.</summary>
    private sealed class Survey(ScriptedPlayer player, BaseLevelManager level)
    {
        private readonly HashSet<Node> _views = [.. level.BGs.Concat(level.ZoomShotManager?.ZoomShots.Select(static shot => shot.ZoomShotObject) ?? []).OfType<Node>()];
        private readonly AnimatedObject[] _places = [.. level.Node.Scene!.FindAll<AnimatedObject>()];
        private readonly HashSet<InventoryObjectCollectable> _things = [];
        private readonly HashSet<AnimatedObject> _seen = [];

        public IEnumerable<(string Place, string Thing, string Why)> Unanswered()
        {
            InventoryObjectManager all = level.InventoryObjectManager!;
            _things.UnionWith(all.InventoryObject.Where(static kind => !kind.HasInnerPanel).SelectMany(static kind => kind.Collectables)
                .Where(static piece => piece.IsCollected || piece.TriggerButton is { IsTouchable: true, Node.IsShown: true }));
            _seen.UnionWith(_places.Where(place => place.Node.Parent is { IsShown: true } && (!place.Node.IsShown || player.TouchPoint(place.Node) != null)));
            InventorySlot[] slots = [.. _things.Where(static piece => piece.ObjectLifeTime > 0).Select(static piece => piece.InventoryItem!.InventorySlot).Distinct()];
            return
                from place in _seen
                where place.Node.Parent is { } around && IsThere(around)
                let isThere = IsThere(place.Node)
                from slot in slots
                where !place.Takes(slot) && all.LineFor(slot, place.Node) == null
                let isEarly = place.WillTake(slot)
                where isEarly || (isThere && place.IsSilentTo(slot))
                select (place.Node.Name, slot.InventoryObject!.Name, !isEarly ? Wrong : isThere ? TooEarly : NotThere);
        }

        /// <summary>It is seen by whoever looks at its room or close-up.</summary>
        private bool IsThere(Node node)
        {
            for (Node? at = node; at != null && !_views.Contains(at); at = at.Parent)
            {
                if (!at.IsOn)
                    return false;
            }

            return true;
        }
    }
}
