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
}
