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
        int days = (int)UtilityClass.ReturnHowManyDaysLeftForNoAds(Hub.gameData, now);
        lastDayObjs?.IsOn = days <= 1;
        DaysLeftText?.Text = days <= 1 ? LocalizationManager.Localize("Quor_C_B61") : LocalizationManager.Localize("Quor_C_B60", days);
    }

    protected override void Draw() => NoAdsDaysLeftCheck();
}
