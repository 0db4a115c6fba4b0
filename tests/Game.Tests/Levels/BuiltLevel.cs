using Quor_Common;
using Zeph;

namespace Game.Tests.Levels;

/// <summary>A level as it is built, from its first moment on.</summary>
public class BuiltLevel : TestGame
{
    private readonly int _number;

    public BuiltLevel(int number)
        : base(saves => StartBuilt(saves))
    {
        _number = number;
        Arrive();
    }

    public BaseLevelManager Level => Find<BaseLevelManager>();
    public bool IsOver => Scene == UtilityData.congratulationPage;
    public bool IsInLevel => Scene == UtilityClass.GetCurrentSceneName(_number);

    /// <summary>Words take no touch at first.</summary>
    public void UntilRead() => Player.Until(() => !Player.FindAll("Panel/Shield").Any(shield => shield.IsShown), "words to be read");

    /// <summary>Whether somebody has said something.</summary>
    public bool Listen()
    {
        UntilRead();
        foreach (string button in (string[])["Speech/Next", "Speech/Close", "Story/Told"])
        {
            if (Player.FindTouchable(button) == null)
                continue;
            Player.Tap(button);
            return true;
        }

        return false;
    }

    /// <summary>Until nobody says anything more and all has moved to its end.</summary>
    public void HearOut()
    {
        for (int quiet = 0; quiet < 8 && !IsOver; quiet++)
        {
            if (Listen())
                quiet = 0;
            Player.Wait(0.5f);
        }
    }

    protected override void Arrive()
    {
        Player.Wait(0.2f);
        Hub.gameData.CurrentLevel = _number;
        Player.App.Scenes.Load(UtilityClass.GetCurrentSceneName(_number));
        Player.Until(() => Scene == UtilityClass.GetCurrentSceneName(_number), $"level {_number}");
        Player.Frame();
    }
}
