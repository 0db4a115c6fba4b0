using System.Globalization;
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Offers invitations to the game, and pays the player gold for each new player who has followed one.</summary>
public sealed class ReferralUIManager : Component, IAutoOpenPage
{
    private const int CoinsPerPlayer = 10;

    public Node? ReceiveCoinInstallPopUp;

    /// <summary>How many players have followed an invitation since the last payment, and the gold for them.</summary>
    public Label? numberOfReferredPerson, Reward;

    private int _unclaimedCoins, _paidCoins;

    public bool IsReady { get; private set; }

    public bool IsDue => _unclaimedCoins > 0;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Opens the page from which an invitation can be sent. If others can't join this game yet, opens the page on which players connect instead.
    /// </summary>
    public void Share()
    {
        if (Hub.Harbour.State == HarbourState.Alone)
        {
            if (Scenes.Find<SettingsManager>(Node) is { Node.IsShown: true } settings)
            {
                settings.CloseBtn(); // The settings would cover the page that opens now. They open again after it.
                SocialNavigation.SetOrigin(settings.Node.Show);
            }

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

    /// <summary>Pays the gold for invited players, then shows how much it is. If there is none, or if the server doesn't answer, nothing opens.</summary>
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

    /// <summary>Closes the message about the gold for invited players, and plays the animation of its coins. They were paid before.</summary>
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
