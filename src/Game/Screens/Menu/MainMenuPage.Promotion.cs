using Zeph;

namespace Korb_Mirel;

// Decides when the news page is due, mainly by the number of starts. The scene calls one of the schedules; AutoOpenQueue then opens the page.
public sealed partial class MainMenuPage
{
    private const int StartsPerStep = 3, LastStep = UtilityData.NewlastPromotionIndex;

    private static GameData Data => Hub.gameData;

    private static bool IsOver => Data.newPromotionIndex == UtilityData.lastPromotionIndex;

    private static ref int Step => ref Data.newPromotionScenarioCompleted;

    /// <summary>Makes the news page due: it opens at the next chance. Despite the name, no scene is loaded.</summary>
    public void LoadPopScene()
    {
        UtilityClass.AnalyticsNewRelease();
        Data.IsFrontPageDue = true;
        Hub.SaveGameData();
    }

    /// <summary>Schedule for players who haven't paid for a game without adverts.</summary>
    public void NewPromotionAddonPart2()
    {
        if (Data.noAds || IsOver)
            return;
        if (Step == 0)
            GoTo(1);
        AdvancePromotion();
    }

    private static void GoTo(int step)
    {
        Step = step;
        Hub.SaveGameData();
    }

    private void AnnounceStep(int step)
    {
        LoadPopScene();
        GoTo(step);
    }

    /// <summary>Makes the news page due at every third start. After the last step, it is due whenever the player has left three levels unfinished.</summary>
    private void AdvancePromotion()
    {
        if (Step is > 0 and < LastStep && Data.afterfirstdayScenarioAppOpenClose == Step * StartsPerStep)
            AnnounceStep(Step + 1);
        if (Step != LastStep || Data.appExit != StartsPerStep)
            return;
        Data.appExit = 0;
        LoadPopScene();
    }
}
