using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The offer of days without ads. While such days are running, it shows how many are left instead.</summary>
public sealed class PremiumNoAds : PlayerDataView
{
    public Label? DaysLeftText;

    // Objects that are shown while days without ads are running, on the last of them, and while none are running.
    public Node? daysLeftObjs, lastDayObjs, commonObjs;

    public Button? adsFreeButton;

    public async void NoAdsDaysLeftCheck()
    {
        bool isRunning = Hub.gameData.noAds;
        commonObjs?.IsOn = !isRunning;
        adsFreeButton?.Interactable = !isRunning && !Orders.IsNoAdsWaiting;
        daysLeftObjs?.IsOn = isRunning;
        if (!isRunning || await Hub.AskServerTime() is not { } now || !this.Exists())
            return;
        // That method counts whole days only. Here, the day that is running counts, too: seven days are left until a day has passed.
        int days = 1 + (int)UtilityClass.ReturnHowManyDaysLeftForNoAds(Hub.gameData, now.AddSeconds(1));
        lastDayObjs?.IsOn = days <= 1;
        DaysLeftText?.Text = days <= 1 ? LocalizationManager.Localize("Quor_C_B61") : LocalizationManager.Localize("Quor_C_B60", days);
    }

    protected override void Draw() => NoAdsDaysLeftCheck();
}
