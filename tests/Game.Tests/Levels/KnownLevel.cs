using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>
/// A level, and a player who knows the place: told to take something, they listen until people have finished, close what is open,
/// go to the right room and look into the right close-up.
/// </summary>
public sealed class KnownLevel(LevelTour tour) : BuiltLevel(tour.Walkthrough.Level)
{
    private const float Patience = 40;

    public KnownLevel(int number)
        : this(LevelTour.Of(number)) { }

    /// <summary>It covers what things are dropped on.</summary>
    private bool IsPhoneOut => !IsOver && Level.TaskManager?.LevelPhone.LevelPhoneCanvas is { IsOn: true };

    /// <summary>Does what a line of a script says, wherever the player is now.</summary>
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

    /// <summary>Until something can be touched, or a thing from the tray can be dropped on it.</summary>
    public void GoTo(string name, string? thing = null)
    {
        double end = Player.App.Time.RealNow + Patience;
        while (Player.FindTouchable(thing ?? name) == null || (thing != null && (IsPhoneOut || Player.Find(name) is not { IsShown: true })))
        {
            if (Player.App.Time.RealNow > end)
            {
                Player.UntilTouchable(thing ?? name); // It says why not.
                throw new TimeoutException($"there is no way to {name}");
            }

            UntilRead();
            if (thing == null && Player.FindTouchable(name) != null)
                continue;
            if (Listen())
                end = Player.App.Time.RealNow + Patience; // A long story is none as long as somebody speaks.
            else if (WayTo(name, []) is { } way)
                Player.Tap(way);
            Player.Wait(0.1f);
        }
    }

    /// <summary>Whether a line only leads to where the player is already, or to the end of a talk or a look that is over.</summary>
    public bool IsNeedless(WalkthroughLine line) => line.Tapped is { } name
        && (name.Split('/')[^1] is "Close" or "Told" or "SkipBTNA" || name == "Speech/Next"
            || (!IsOver && Level.BGs.Exists(room => room.IsOn && tour.OpenersOf(room).Contains(name))));

    /// <summary>Whether a line looks for something that was found at an earlier visit.</summary>
    public bool IsFound(WalkthroughLine line) => line.Tapped is { } name && Player.Find(name) is { IsOn: false } thing
        && Player.App.Scenes.Active.FindAll<HiddenGameManager>().Any(search => search.HiddenGameObjects.Exists(found => found.HiddenGameObject == thing));

    /// <summary>Whether a line opens a window that the story has opened meanwhile.</summary>
    private bool HasOpened(WalkthroughLine line) => line.Tapped is { } name && Player.Find(name)?.Get<Button>()?.OnClick is ISceneEvent opens
        && opens.Authored.Any(static call => call.Target is PuzzleWindow { IsOpen: true });

    /// <summary>What to touch next on the way; null if nothing holds the player off but time.</summary>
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

    /// <summary>A puzzle's window opens by itself in a moment; a touch is faster.</summary>
    private string? DoorTo(Node thing) => Player.App.Scenes.Active.FindAll<OpensAtOnce>()
        .Where(door => door is { IsActive: true, Window: { IsOpen: false } window } && thing.IsWithin(window.Node))
        .Select(door => door.Node.Name).FirstOrDefault(name => Player.FindTouchable(name) != null);

    /// <summary>A view that opened by itself on the tour has a button of its own for later.</summary>
    private IEnumerable<string> TriggersOf(Node thing)
    {
        IEnumerable<(Button? Trigger, Node? View)> views =
        [
            .. (Level.ZoomShotManager?.ZoomShots ?? []).Select(view => (view.TriggerButton, view.ZoomShotObject)),
            .. (Level.InnerPanelManager?.InnerPanels ?? []).Select(view => (view.TriggerButton, view.InnerPanel)),
        ];
        return views.Where(view => view is { Trigger: not null, View: not null } && thing.IsWithin(view.View)).Select(view => view.Trigger!.Node.Name);
    }

    private string? CloseButtonBefore(Node thing)
    {
        Node?[] open = [Level.ZoomShotManager?.OpenedZoomShot?.ZoomShotObject, Level.InnerPanelManager?.OpenedInnerPanel?.InnerPanel];
        if (open.All(view => view == null) || open.Any(view => view != null && thing.IsWithin(view)))
            return null;
        return Array.Find(["Panels/Close", "CloseUps/Close"], button => Player.FindTouchable(button) != null);
    }
}
