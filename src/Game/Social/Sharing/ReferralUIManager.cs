using System.Globalization;
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Offers invitations to the game, and pays the player for those who have come by one.</summary>
public sealed class ReferralUIManager : Component, IAutoOpenPage
{
    private const int CoinsPerPlayer = 10;

    public Node? ReceiveCoinInstallPopUp;

    /// <summary>How many players have come, and the coins for them.</summary>
    public Label? numberOfReferredPerson, Reward;

    private int _unclaimedCoins, _paidCoins;

    public bool IsReady { get; private set; }

    public bool IsDue => _unclaimedCoins > 0;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Offers an invitation to be sent. If no other player could join the harbour, opens the harbour page instead.</summary>
    public void Share()
    {
        if (Hub.Harbour.State == HarbourState.Alone)
        {
            Scenes.Find<MainMenuUpdated>(Node)?.OpenHarbourPage();
            return;
        }

        if (!Hub.gameData.IsUserShareThroughLink)
            UtilityClass.ReferralShareFirstClick();
        UtilityClass.AnalyticsTitleShare();
        UtilityClass.AnalyticsReferralSharedBtn();
        Hub.gameData.IsUserShareThroughLink = true;
        Hub.SaveGameData();
        ShareSheet.Instance?.Open("Invite_Text", $"{LocalizationManager.Localize("Share_Join")} {ShareSheet.Invitation}");
    }

    /// <summary>Pays the coins, then shows how many they are.</summary>
    public async void AutoOpen()
    {
        _unclaimedCoins = 0;
        _paidCoins = await Hub.Transfers.TakeInvitationCoins();
        if (_paidCoins == 0)
            return;
        UtilityClass.AnalyticsClaimReward();
        UtilityClass.AnalyticsReferredCount(Write(++Hub.gameData.referredCount));
        int players = _paidCoins / CoinsPerPlayer;
        AchievementManager.Instance.Alive()?.CommonAchievements_51(players);
        Hub.SaveGameData();
        if (!this.Exists())
            return; // The player has left the menu meanwhile, with the coins.
        numberOfReferredPerson?.Text = Write(players);
        Reward?.Text = Write(_paidCoins);
        ReceiveCoinInstallPopUp?.Show();
    }

    /// <summary>Closes the message, and shows how the coins fly to the purse. They were paid before.</summary>
    public void Claim()
    {
        ReceiveCoinInstallPopUp?.Hide();
        Hub.OnGoldCoinCollectEffect?.Invoke(_paidCoins);
    }

    protected override async void Started()
    {
        if (Hub.gameData.IsUserShareThroughLink)
            _unclaimedCoins = await Hub.Transfers.CountInvitationCoins();
        IsReady = true;
    }

    private static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
