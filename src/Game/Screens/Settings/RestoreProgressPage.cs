using System.Globalization;
using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Compares the progress on this computer with that in the player's account, and copies either to the other. Finished levels are never lost by it.
/// </summary>
public sealed class RestoreProgressPage : Component
{
    // Counters of this computer, then of the account.
    public Label? CoinsOffline, KeysOffline, LevelsCompletedOffline;
    public Label? totalCashOnline, totalKeysOnline, totalLevelCompletedOnline;

    public Node? CloudProgress;
    public Node? retriveText; // Shown while the account is read.
    public Node? retriveFaiedText;

    /// <summary>Shown if the player isn't signed in at this harbour yet.</summary>
    public Node? LoginButton;

    /// <summary>Copy the progress to the account, and back. Disabled until the account was read.</summary>
    public Button? ToAccount, FromAccount;

    public Label? AccountName;

    /// <summary>Note that the account, too, is on this computer. A guest's is on the host's, so they don't see it.</summary>
    public Node? Kept;

    /// <summary>Text key of the reason why the account can't be read: the host is full, doesn't answer, or something else.</summary>
    internal static string FailureKey => Hub.Harbour switch
    {
        { IsFull: true } => "Harbour_Full",
        { State: HarbourState.Away } => "Presents_NoAnswer",
        _ => "Restore_Failed",
    };

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Replaces the progress on this computer by that in the account.</summary>
    public void LoadingCloud() => GooglePlaySaveManager.LoadGameCallBack(isBack =>
    {
        if (isBack)
            Compare();
        else
            Show(retriveFaiedText);
    });

    /// <summary>Saves the progress on this computer to the account.</summary>
    public async void LoadingDevice()
    {
        await GooglePlaySaveManager.Save();
        if (this.Exists())
            Compare();
    }

    public void SignInButtonPressed()
    {
        Show(retriveText);
        Hub.ServerCodeCallBack(isIn =>
        {
            if (!this.Exists())
                return;
            if (isIn)
                Compare();
            else
                Show(retriveFaiedText);
        });
    }

    public void Close() => Node.Hide();

    protected override void Enabled()
    {
        Hub.OnUIUpdate += UIUpdate;
        UIUpdate();
        Compare();
    }

    protected override void Disabled() => Hub.OnUIUpdate -= UIUpdate;

    private void UIUpdate()
    {
        Write(CoinsOffline, Hub.gameData.GoldCoinCount);
        Write(KeysOffline, Hub.gameData.KeyCount);
        Write(LevelsCompletedOffline, Hub.GetTotalLevelsCompleted());
    }

    /// <summary>Reads the account and shows what is in it.</summary>
    public async void Compare()
    {
        AccountName?.Text = Hub.PlayerName;
        Kept?.IsOn = Hub.Harbour.State is HarbourState.Alone or HarbourState.Open;
        if (!Hub.Account.IsSignedIn)
        {
            Show(LoginButton);
            return;
        }

        Show(retriveText);
        await GooglePlaySaveManager.UpdateOwnCopy(); // Otherwise it would show what the player had a while ago.
        GooglePlaySaveManager.LoadGameData(game => GooglePlaySaveManager.LoadLevelData(levels =>
        {
            if (!this.Exists())
                return;
            Show(game == null || levels == null ? retriveFaiedText : CloudProgress);
            Write(totalCashOnline, game?.GoldCoinCount ?? 0);
            Write(totalKeysOnline, game?.KeyCount ?? 0);
            Write(totalLevelCompletedOnline, levels == null ? 0 : Hub.GetTotalLevelsCompleted(levels));
        }));
    }

    private void Show(Node? one)
    {
        foreach (Node? each in (ReadOnlySpan<Node?>)[CloudProgress, retriveText, retriveFaiedText, LoginButton])
            each?.IsOn = each == one;
        retriveFaiedText?.Find<Label>()?.Key = FailureKey;
        ToAccount?.Interactable = one == CloudProgress;
        FromAccount?.Interactable = one == CloudProgress;
    }

    private static void Write(Label? label, int number) => label?.Text = number.ToString(CultureInfo.InvariantCulture);
}
