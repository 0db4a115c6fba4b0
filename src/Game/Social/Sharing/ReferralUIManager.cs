using System.Globalization;
using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Invites others, and pays when somebody has come.</summary>
public sealed class ReferralUIManager : Component, IMenuCaller
{
    private const int CoinsEach = 10;

    public Node? ReceiveCoinInstallPopUp;

    /// <summary>How many have come, and what that brings.</summary>
    public Label? numberOfReferredPerson, Reward;

    private int _waiting, _taken;

    public bool IsReady { get; private set; }

    public bool IsDue => _waiting > 0;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Nobody finds the way to a lamp that is out: that comes first.</summary>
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

    /// <summary>The coins are the player's before they are shown.</summary>
    public async void Call()
    {
        _waiting = 0;
        _taken = await Hub.Owed.TakeInvitationCoins();
        if (_taken == 0)
            return;
        UtilityClass.AnalyticsClaimReward();
        UtilityClass.AnalyticsReferredCount(Write(++Hub.gameData.referredCount));
        int guests = _taken / CoinsEach;
        AchievementManager.Instance.Alive()?.CommonAchievements_51(guests);
        Hub.SaveGameData();
        if (!this.Exists())
            return; // The player has left the menu meanwhile.
        numberOfReferredPerson?.Text = Write(guests);
        Reward?.Text = Write(_taken);
        ReceiveCoinInstallPopUp?.Show();
    }

    public void Claim()
    {
        ReceiveCoinInstallPopUp?.Hide();
        Hub.OnGoldCoinCollectEffect?.Invoke(_taken);
    }

    protected override async void Started()
    {
        if (Hub.gameData.IsUserShareThroughLink)
            _waiting = await Hub.Owed.CountInvitationCoins();
        IsReady = true;
    }

    private static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
