using Engine;
using Quor_Common;
using Zeph;

namespace Game.Tests.Levels;

/// <summary>
/// A built level, and a player who knows the place: told to take something, they listen until people have finished, close what is open,
/// go to the right room and look into the right close-up.
/// </summary>
public abstract class BuiltLevel : TestGame
{
    private const float Patience = 40;

    private readonly int _number;

    protected BuiltLevel(int number)
        : base(saves => StartBuilt(saves))
    {
        _number = number;
        Arrive();
    }

    public BaseLevelManager Level => Find<BaseLevelManager>();
    public bool IsOver => Scene == UtilityData.congratulationPage;

    /// <summary>The button behind each background that leads to another one.</summary>
    protected abstract string DoorTo(int background);

    /// <summary>What opens the window in which something lies; null if it lies in none.</summary>
    protected abstract string? OpenerOf(Node thing);

    /// <summary>Does what a line of a script says, wherever the player is now.</summary>
    public void Do(string line)
    {
        Reach(line);
        new PlayScript(line, [line]).Play(Player, "");
    }

    /// <summary>Goes to where a line of a script can be done.</summary>
    public void Reach(string line)
    {
        string[] words = line.Split(' ');
        if (words[0] == "tap")
            GoTo(words[1]);
        else if (words[0] == "drag")
            GoTo(words[2], words[1]);
    }

    /// <summary>Until something can be touched, or a thing from the tray can be dropped on it.</summary>
    public void GoTo(string name, string? thing = null)
    {
        double end = Player.App.Time.RealNow + Patience;
        while (Player.FindTouchable(thing ?? name) == null || (thing != null && Player.Find(name) is not { IsShown: true }))
        {
            if (Player.App.Time.RealNow > end)
                Player.UntilTouchable(name); // It says why not.
            if (!Listen() && WayTo(name) is { } way && Player.FindTouchable(way) != null)
                Player.Tap(way);
            Player.Wait(0.1f);
        }
    }

    /// <summary>Whether somebody has said something.</summary>
    public bool Listen()
    {
        foreach (string button in (string[])["Speech/Next", "Speech/Close"])
        {
            if (Player.FindTouchable(button) == null)
                continue;
            Player.Tap(button);
            return true;
        }

        return false;
    }

    protected override void Arrive()
    {
        Player.Wait(0.2f);
        Hub.gameData.CurrentLevel = _number;
        Player.App.Scenes.Load($"{UtilityData.sceneName}{_number}");
        Player.Until(() => Scene == $"{UtilityData.sceneName}{_number}");
        Player.Frame();
    }

    /// <summary>What to touch next on the way; null if nothing holds the player off but time.</summary>
    private string? WayTo(string name)
    {
        if (Player.Find(name) is not { } thing || Player.App.Scenes.Active.Find<ZoomShotManager>() is not { } views)
            return null;
        ZoomShots? view = views.ZoomShots.Find(view => IsIn(thing, view.ZoomShotObject));
        if (view != null && view == views.OpenedZoomShot)
            return null;
        if ((OpenerOf(thing) ?? view?.TriggerButton?.Node.Name) is { } opener)
            return Player.FindTouchable(opener) != null ? opener : WayTo(opener);
        if (views.OpenedZoomShot != null)
            return "CloseUps/Close";
        int background = Level.BGs.FindIndex(room => IsIn(thing, room));
        if (background == -1)
            background = Level.ZoomShots.FindIndex(openers => IsIn(thing, openers));
        return background == -1 || background == Level.CurrentBGIndex ? null : DoorTo(background);
    }

    private static bool IsIn(Node? node, Node? outer)
    {
        for (; node != null; node = node.Parent)
        {
            if (node == outer)
                return true;
        }

        return false;
    }
}
