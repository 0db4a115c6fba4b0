using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class MainMenuPage
{
    private const string TimeFormat = "yyyy-MM-ddTHH:mm:ss";
    private const int SomeLevels = 3;

    /// <summary>Begins with a player who has finished some levels.</summary>
    public void NewPromotionAddonIOS()
    {
        if (IsOver)
            return;
        if (Step == 0 && Hub.GetTotalLevelsCompletedOnyEscapeGame() >= SomeLevels)
            Announce(1);
        GoOn();
    }

    /// <summary>The first day has rules of its own.</summary>
    public void NewPromotionAddon()
    {
        if (IsOver)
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
        if (Step == 0 && (!isFirstDay || UtilityClass.NoOfLevelsCompleted(Data.levelCompleted) >= SomeLevels))
            Announce(1);
        if (Step <= 1 && isThirdStart)
        {
            if (isFirstDay)
                Announce(2);
            else
                GoTo(2);
        }

        if (Step > 1)
            GoOn();
    }

    /// <summary>Goes by the player's first levels, then by starts of the game, and from then on by ways into a level.</summary>
    public void PromotionCheck()
    {
        if (IsOver || (Data.promotionCondition == "100" && Data.promotionappClose <= Data.numOfTimeAppClose))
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
