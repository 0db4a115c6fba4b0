using System.Numerics;
using Quor_Common;
using Zeph;

namespace Game.Tests.Levels;

/// <summary>The real game in one of its levels, at the level's first moment.</summary>
public class BuiltLevel : TestGame
{
    private readonly int _number;

    public BuiltLevel(int number)
        : base(saves => StartBuilt(saves))
    {
        _number = number;
        Hub.gameData.StartingWelcomeBonusClaimed = true; // No coins come by themselves.
        Hub.SaveGameData();
        Arrive();
    }

    public BaseLevelManager Level => Find<BaseLevelManager>();
    public bool IsOver => Scene == UtilityData.congratulationPage;
    public bool IsInLevel => Scene == UtilityClass.GetCurrentSceneName(_number);

    /// <summary>Waits until a touch leads to the next line. New lines ignore touches for a moment, so that they are read.</summary>
    public void WaitForNewLine() => Player.Until(() => !Player.FindAll("Panel/Shield").Any(shield => shield.IsShown), "words to be read");

    /// <summary>Leads to the next line if somebody speaks, and returns whether somebody did.</summary>
    public bool ReadNextLine()
    {
        WaitForNewLine();
        foreach (string button in (string[])["Speech/Next", "Speech/Close", "Story/Told"])
        {
            if (Player.FindTouchable(button) == null)
                continue;
            Player.Tap(button);
            return true;
        }

        return false;
    }

    /// <summary>Leads through all dialogues, until nobody has spoken for four seconds. By then, everything has moved to its end.</summary>
    public void ReadAllLines()
    {
        for (int quiet = 0; quiet < 8 && !IsOver; quiet++)
        {
            if (ReadNextLine())
                quiet = 0;
            Player.Wait(0.5f);
        }
    }

    /// <summary>Presses all buttons in turn that sell help for the open puzzle or lock, and says yes each time, until that is solved.</summary>
    public void TryToBuyHelp(Func<bool> isSolved)
    {
        foreach (string help in (string[])["SkipButton", "PaidHintButton", "HintButton"])
        {
            if (isSolved() || Player.FindTouchable(help) == null)
                continue;
            Player.Tap(help);
            Player.Wait(0.4f);
            if (Player.FindTouchable("Yes") != null)
                Player.Tap("Yes");
        }
    }

    /// <summary>Opens the close-up with this number, even if the player couldn't get there yet.</summary>
    public virtual void OpenCloseUp(int closeUp)
    {
        Level.ZoomShotManager!.OpenNewZoomShot(closeUp, false);
        Player.Wait(0.5f);
    }

    /// <summary>Puts a thing into the inventory.</summary>
    public void AddToTray(int thing, int piece = 0) => Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, piece);

    /// <summary>Goes to a room, touches places in it, and checks which remark each touch brings.</summary>
    /// <param name="room">Index of the room.</param>
    /// <param name="touches">Places in units from the middle of the screen, each with the text key of its remark.</param>
    public void CheckRemarks(int room, params (float X, float Y, string Remark)[] touches)
    {
        Player.Wait(8); // After a start, the phone with the tasks is open for a while.
        Level.ChangeToBG(room);
        Player.Wait(2);
        foreach ((float x, float y, string remark) in touches)
        {
            Player.Tap(new Vector2(x, y));
            Player.Wait(0.5f);
            Assert.Equal(remark, Level.AlphaTextManager!.AlphaText!.LocalizationKey);
        }
    }

    /// <summary>Enters the level, as from the menu.</summary>
    public void Enter() => Arrive();

    protected override void Arrive()
    {
        Player.Wait(0.2f);
        Hub.gameData.CurrentLevel = _number;
        Hub.gameData.IsDifficultSelected = true; // New players are offered an hour of free help in place of their first hint.
        Player.App.Scenes.Load(UtilityClass.GetCurrentSceneName(_number));
        Player.Until(() => Scene == UtilityClass.GetCurrentSceneName(_number), $"level {_number}");
        Player.Frame();
    }
}
