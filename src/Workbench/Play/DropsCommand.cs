using System.Globalization;
using Engine;
using Game.Walkthroughs;
using Quor_Common;
using Workbench.Build;
using Zeph;

namespace Workbench.Play;

/// <summary>
/// The command <c>drops</c>. In levels, players drag things that they have picked up onto objects, and a text answers if a thing doesn't belong there. This
/// plays a level's walkthrough, and lists all pairs of a thing and a wrong object for which the level has no text of its own yet.
/// </summary>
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
        using var game = new ScriptedGame(project.Built, scene);
        ScriptedPlayer player = game.Player;
        var found = new SortedDictionary<(string Place, string Thing), string>();
        Survey? survey = null;
        player.Touching += (_, _) =>
        {
            survey ??= player.App.Scenes.Find<BaseLevelManager>() is { } level ? new Survey(player, level) : null;
            foreach ((string place, string thing, string why) in survey?.Unanswered() ?? [])
            {
                if (why != Wrong || !found.ContainsKey((place, thing)))
                    found[(place, thing)] = why; // If a pair was found for several reasons, "too early" is kept, not "wrong".
            }
        };
        PlayScript.Read(file).Play(player, Path.GetDirectoryName(file)!);

        if (found.Count == 0)
        {
            Console.WriteLine($"No text is missing in level {level}.");
            return 0;
        }

        Console.WriteLine($"in InventoryObjectManager\n  DropLines [Thing Place LocalizationText]");
        foreach (((string place, string thing), string why) in found)
            Console.WriteLine($"    {thing,-14} {place,-20} L{level}_? // {why}");
        return 0;
    }

    /// <summary>
    /// Finds the pairs of a thing and an object where nothing would happen now if the player dropped the thing there, and the level has no text to say why.
    /// They include everything that the player could reach so far, as players may do things in another order.
    /// </summary>
    private sealed class Survey(ScriptedPlayer player, BaseLevelManager level)
    {
        private readonly HashSet<Node> _views = [.. level.BGs
            .Concat(level.ZoomShotManager?.ZoomShots.Select(static shot => shot.ZoomShotObject) ?? []).OfType<Node>()];
        private readonly AnimatedObject[] _places = [.. level.Node.Scene!.FindAll<AnimatedObject>()];
        private readonly HashSet<InventoryObjectCollectable> _things = [];
        private readonly HashSet<AnimatedObject> _seen = [];

        /// <summary>
        /// Returns the names of an object (Place) and a thing for each pair that still needs a text, which answers when the player drops the thing there. "Why"
        /// is <see cref="Wrong"/> if the thing never belongs there. If it does later, "Why" is <see cref="TooEarly"/>, or <see cref="NotThere"/> while the
        /// object can't be seen yet.
        /// </summary>
        public IEnumerable<(string Place, string Thing, string Why)> Unanswered()
        {
            InventoryObjectManager all = level.InventoryObjectManager!;
            _things.UnionWith(all.InventoryObject.Where(static kind => !kind.HasInnerPanel).SelectMany(static kind => kind.Collectables)
                .Where(static piece => piece.IsCollected || piece.TriggerButton is { IsTouchable: true, Node.IsShown: true }));
            _seen.UnionWith(_places.Where(place => place.Node.Parent is { IsShown: true } && (!place.Node.IsShown || player.TouchPoint(place.Node) != null)));
            InventorySlot[] slots = [.. _things.Where(static piece => piece.ObjectLifeTime > 0)
                .Select(static piece => piece.InventoryItem!.InventorySlot).Distinct()];
            return
                from place in _seen
                where place.Node.Parent is { } around && IsVisible(around)
                let isThere = IsVisible(place.Node)
                from slot in slots
                where !place.AcceptsNow(slot) && all.LineFor(slot, place.Node) == null
                let isEarly = place.AcceptsNowOrLater(slot)
                where isEarly || (isThere && place.HasNoAnswerFor(slot))
                select (place.Node.Name, slot.InventoryObject!.Name, !isEarly ? Wrong : isThere ? TooEarly : NotThere);
        }

        /// <summary>Whether an object can be seen when its room or close-up is shown.</summary>
        private bool IsVisible(Node node)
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
