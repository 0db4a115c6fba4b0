// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class MainMenuPage
{
    private const string TimeFormat = "yyyy-MM-ddTHH:mm:ss";
    private const int MinLevels = 3;

    /// <summary>Schedule for the page with news that begins when the player has completed three levels.</summary>
    public void NewPromotionAddonIOS()
    {
        if (IsNewestAnnounced)
            return;
        if (Step == 0 && Hub.GetTotalLevelsCompletedOnyEscapeGame() >= MinLevels)
            AnnounceStep(1);
        AdvancePromotion();
    }

    /// <summary>
    /// Schedule for the page with news that depends on the day. On the player's first day, the page is due after three levels and at the third start of the
    /// game; from the second day on, at once.
    /// </summary>
    public void NewPromotionAddon()
    {
        if (IsNewestAnnounced)
            return;
        if (Data.newPromotionScenario == 0)
        {
            DateTime now = Time.Today;
            Data.firstDayTime = now.ToString(TimeFormat, CultureInfo.InvariantCulture);
            Data.secondDayTime = now.AddDays(1).ToString(TimeFormat, CultureInfo.InvariantCulture);
            Data.newPromotionScenario = 1;
            Hub.SaveGameData();
        }

        if (!DateTime.TryParseExact(Data.secondDayTime, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime secondDay))
            return;
        bool isFirstDay = Time.Today < secondDay, isThirdStart = Data.afterfirstdayScenarioAppOpenClose == StartsPerStep;
        if (Step == 0 && (!isFirstDay || UtilityClass.NoOfLevelsCompleted(Data.levelCompleted) >= MinLevels))
            AnnounceStep(1);
        if (Step <= 1 && isThirdStart)
        {
            if (isFirstDay)
                AnnounceStep(2);
            else
                GoTo(2);
        }

        if (Step > 1)
            AdvancePromotion();
    }

    /// <summary>
    /// The oldest schedule for the page with news. Counts the player's first levels, then starts of the game, then levels that the player enters.
    /// </summary>
    public void PromotionCheck()
    {
        if (IsNewestAnnounced || (Data.promotionCondition == "100" && Data.promotionappClose <= Data.numOfTimeAppClose))
            return;
        string? next = Data.promotionCondition switch
        {
            "000" when Array.TrueForAll(Data.promotionLvlCompletion, 1.Equals) => "100",
            "100" => "110",
            "110" when Data.promotionNormallyGoToLevel >= Data.numOfTimeAppClose => "111",
            _ => null,
        };
        if (next != null)
            Data.promotionCondition = next;
        else if (Data is { promotionCondition: "111", promotionNormallyGoToLevel: >= UtilityData.newPromotionAppClose_6, newPromotionIndex: 0 })
            Data.newPromotionIndex = 1;
        else if (Data is { promotionNormallyGoToLevel: >= UtilityData.newPromotionAppClose_10, newPromotionIndex: 1 })
            Data.newPromotionIndex = UtilityData.lastPromotionIndex;
        else
            return;
        LoadPopScene();
    }
}
