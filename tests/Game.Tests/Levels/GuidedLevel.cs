using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>
/// A real level in which the player finds the way to whatever a test names: waits until dialogues are over, closes what is open,
/// and goes to the right room and close-up. The ways are known from the level's walkthrough.
/// </summary>
public sealed partial class GuidedLevel(LevelTour tour) : BuiltLevel(tour.Walkthrough.Level)
{
    private const float TimeoutSeconds = 40;

    public GuidedLevel(int number)
        : this(LevelTour.Of(number)) { }

    /// <summary>Whether the phone is shown. It covers objects on which things are dropped.</summary>
    private bool IsPhoneShown => !IsOver && Level.TaskManager?.LevelPhone.LevelPhoneCanvas is { IsOn: true };

    /// <summary>Goes to where a line of a play script can be done, such as <c>tap Door</c>, and does it.</summary>
    public void Do(string line) => Do(new WalkthroughLine("test", 0, line));

    public void Do(WalkthroughLine line)
    {
        if (HasOpened(line))
            return;
        Reach(line);
        line.Play(Player);
    }

    /// <summary>Goes to where a line can be done.</summary>
    public void Reach(WalkthroughLine line)
    {
        if (line.Place == null)
            return;
        try
        {
            GoTo(line.Place, line.Dragged);
        }
        catch (TimeoutException e)
        {
            throw new PlayScriptException($"{line}: {e.Message}", e);
        }
    }

    /// <summary>Goes to where an object can be touched.</summary>
    /// <param name="thing">A thing in the inventory that is to be dropped on the object, or null. The object itself then needn't react to a touch.</param>
    public void GoTo(string name, string? thing = null)
    {
        double end = Player.App.Time.RealNow + TimeoutSeconds;
        while (Player.FindTouchable(thing ?? name) == null || (thing != null && (IsPhoneShown || Player.Find(name) is not { IsShown: true })))
        {
            if (Player.App.Time.RealNow > end)
            {
                Player.UntilTouchable(thing ?? name); // Throws an exception that says why it can't be touched.
                throw new TimeoutException($"there is no way to {name}");
            }

            WaitForNewLine();
            if (thing == null && Player.FindTouchable(name) != null)
                continue;
            if (ReadNextLine())
                end = Player.App.Time.RealNow + TimeoutSeconds; // While somebody speaks, the time doesn't count.
            else if (WayTo(name, []) is { } way)
                Player.Tap(way);
            Player.Wait(0.1f);
        }
    }

    /// <summary>Whether a line isn't needed: it only leads to where the player is already, or ends a dialogue or close-up that is over.</summary>
    public bool IsNotNeeded(WalkthroughLine line) => line.Tapped is { } name
        && (name.Split('/')[^1] is "Close" or "Told" or "SkipBTNA" || name == "Speech/Next"
            || (!IsOver && Level.BGs.Exists(room => room.IsOn && tour.OpenersOf(room).Contains(name))));

    /// <summary>Whether a line touches a hidden object of a search that was found at an earlier visit.</summary>
    public bool IsFound(WalkthroughLine line) => line.Tapped is { } name && Player.Find(name) is { IsOn: false } thing
        && Player.App.Scenes.Active.FindAll<HiddenGameManager>().Any(search => search.HiddenGameObjects.Exists(found => found.HiddenGameObject == thing));

    /// <summary>Whether a line opens a puzzle's window that has opened by itself meanwhile.</summary>
    private bool HasOpened(WalkthroughLine line) => line.Tapped is { } name && Player.Find(name)?.Get<Button>()?.OnClick is ISceneEvent opens
        && opens.Authored.Any(static call => call.Target is PuzzleWindow { IsOpen: true });

    /// <summary>What to touch next on the way to an object; null if the player only has to wait.</summary>
    /// <param name="asked">Names for which a way is being looked for already. The search doesn't go through them again.</param>
    private string? WayTo(string name, HashSet<string> asked)
    {
        if (IsOver || !asked.Add(name) || Player.Find(name) is not { } thing)
            return null;
        if (DoorTo(thing) is { } door)
            return door;
        if (thing.Parent is not { IsShown: false } place)
            return CloseButtonBefore(thing);
        string[] openers = [.. TriggersOf(thing), .. tour.OpenersOf(place)];
        return Array.Find(openers, opener => Player.FindTouchable(opener) != null)
            ?? openers.Select(opener => WayTo(opener, asked)).FirstOrDefault(way => way != null);
    }

    /// <summary>The button that opens the puzzle's window in which an object lies. The window also opens by itself a moment later.</summary>
    private string? DoorTo(Node thing) => Player.App.Scenes.Active.FindAll<OpensAtOnce>()
        .Where(door => door is { IsActive: true, Window: { IsOpen: false } window } && thing.IsWithin(window.Node))
        .Select(door => door.Node.Name).FirstOrDefault(name => Player.FindTouchable(name) != null);

    /// <summary>
    /// Buttons that open the close-up or panel in which an object lies. The walkthrough may not know them, if the view opened by itself there.
    /// </summary>
    private IEnumerable<string> TriggersOf(Node thing)
    {
        IEnumerable<(Button? Trigger, Node? View)> views =
        [
            .. (Level.ZoomShotManager?.ZoomShots ?? []).Select(view => (view.TriggerButton, view.ZoomShotObject)),
            .. (Level.InnerPanelManager?.InnerPanels ?? []).Select(view => (view.TriggerButton, view.InnerPanel)),
        ];
        return views.Where(view => view is { Trigger: not null, View: not null } && thing.IsWithin(view.View)).Select(view => view.Trigger!.Node.Name);
    }

    /// <summary>The button that closes the open close-up or panel, unless the object lies in there or nothing is open.</summary>
    private string? CloseButtonBefore(Node thing)
    {
        Node?[] open = [Level.ZoomShotManager?.OpenedZoomShot?.ZoomShotObject, Level.InnerPanelManager?.OpenedInnerPanel?.InnerPanel];
        if (open.All(view => view == null) || open.Any(view => view != null && thing.IsWithin(view)))
            return null;
        return Array.Find(["Panels/Close", "CloseUps/Close"], button => Player.FindTouchable(button) != null);
    }
}
