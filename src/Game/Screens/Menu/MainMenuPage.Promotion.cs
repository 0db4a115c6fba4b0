using Zeph;

namespace Korb_Mirel;

// Decides when the page with news (NewReleasePage) is due. There are several schedules, of which the scene calls one at each start of the game. They count
// starts of the game and levels that the player has left. The count is divided into steps, from 0 to LastStep.
public sealed partial class MainMenuPage
{
    private const int StartsPerStep = 3, LastStep = UtilityData.NewlastPromotionIndex; // StartsPerStep: starts of the game between two steps.

    private static GameData Data => Hub.gameData;

    /// <summary>Whether the page with news has shown the newest announcement to the player.</summary>
    private static bool IsNewestAnnounced => Data.newPromotionIndex == UtilityData.lastPromotionIndex;

    /// <summary>The step that the player has reached in the schedule by which the page with news opens: from 0 to <see cref="LastStep"/>.</summary>
    private static ref int Step => ref Data.newPromotionScenarioCompleted;

    /// <summary>Marks the page with news as due: <see cref="AutoOpenQueue"/> opens it as soon as possible. In spite of the name, loads no scene.</summary>
    public void LoadPopScene()
    {
        UtilityClass.AnalyticsNewRelease();
        Data.IsFrontPageDue = true;
        Hub.SaveGameData();
    }

    /// <summary>
    /// Marks the page with news as due when its schedule says so, such as at each third start of the game (<see cref="AdvancePromotion"/>). Called when the
    /// menu appears for the first time after the start. Does nothing for players who have seen the announcement or bought days without ads.
    /// </summary>
    public void NewPromotionAddonPart2()
    {
        if (Data.noAds || IsNewestAnnounced)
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

    /// <summary>Marks the page with news as due, and saves this <see cref="Step"/> of its schedule as reached.</summary>
    private void AnnounceStep(int step)
    {
        LoadPopScene();
        GoTo(step);
    }

    /// <summary>
    /// Marks the page with news as due at each third start of the game, until <see cref="Step"/> is <see cref="LastStep"/>. From then on, does so when the
    /// player has left three levels without completing them.
    /// </summary>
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
