using Zeph;

namespace Korb_Mirel;

/// <summary>
/// When the newest thing is announced: after so many starts of the game, until the player has seen the announcement. The scene says which of
/// these schedules runs. They only say that it is time; <see cref="MenuQueue"/> finds the moment.
/// </summary>
public sealed partial class MainMenuPage
{
    private const int StartsPerStep = 3, LastStep = UtilityData.NewlastPromotionIndex;

    private static GameData Data => Hub.gameData;

    private static bool IsOver => Data.newPromotionIndex == UtilityData.lastPromotionIndex;

    private static ref int Step => ref Data.newPromotionScenarioCompleted;

    public void LoadPopScene()
    {
        UtilityClass.AnalyticsNewRelease();
        Data.IsFrontPageDue = true;
        Hub.SaveGameData();
    }

    /// <summary>For players without a pass against intervals.</summary>
    public void NewPromotionAddonPart2()
    {
        if (Data.noAds || IsOver)
            return;
        if (Step == 0)
            GoTo(1);
        GoOn();
    }

    private static void GoTo(int step)
    {
        Step = step;
        Hub.SaveGameData();
    }

    private void Announce(int step)
    {
        LoadPopScene();
        GoTo(step);
    }

    /// <summary>From the first step on, each waits for three more starts. After the last one, three levels left in the middle count.</summary>
    private void GoOn()
    {
        if (Step is > 0 and < LastStep && Data.afterfirstdayScenarioAppOpenClose == Step * StartsPerStep)
            Announce(Step + 1);
        if (Step != LastStep || Data.appExit != StartsPerStep)
            return;
        Data.appExit = 0;
        LoadPopScene();
    }
}
