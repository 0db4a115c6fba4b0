using System.Globalization;
using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>What the player owns here and in their account, side by side. Either can follow the other; nobody loses a finished level by it.</summary>
public sealed class RestoreProgressPage : Component
{
    // Here, and in the account.
    public Label? CoinsOffline, KeysOffline, LevelsCompletedOffline;
    public Label? totalCashOnline, totalKeysOnline, totalLevelCompletedOnline;

    public Node? CloudProgress;
    public Node? retriveText; // Looking for it.
    public Node? retriveFaiedText;

    /// <summary>For who isn't known at this harbour yet.</summary>
    public Node? LoginButton;

    /// <summary>What leads to the account and back; nothing does without one.</summary>
    public Button? ToAccount, FromAccount;

    public Label? AccountName;

    /// <summary>Says that the account, too, is on this computer.</summary>
    public Node? Kept;

    /// <summary>The key of what is said when it fails. A guest's account lies with the host.</summary>
    internal static string WhyNot => Hub.Harbour switch
    {
        { IsFull: true } => "Harbour_Full",
        { State: HarbourState.Away } => "Presents_NoAnswer",
        _ => "Restore_Failed",
    };

    private static DataManager Hub => DataManager.Instance;

    public void LoadingCloud() => GooglePlaySaveManager.LoadGameCallBack(isBack =>
    {
        if (isBack)
            Compare();
        else
            Show(retriveFaiedText);
    });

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

    /// <summary>Asks what is in the account now.</summary>
    public void Compare()
    {
        AccountName?.Text = Hub.PlayerName;
        Kept?.IsOn = Hub.Harbour.State is HarbourState.Alone or HarbourState.Open; // A guest's lies with the host.
        if (!Hub.Account.IsSignedIn)
        {
            Show(LoginButton);
            return;
        }

        Show(retriveText);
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
        retriveFaiedText?.Find<Label>()?.Key = WhyNot;
        ToAccount?.Interactable = one == CloudProgress;
        FromAccount?.Interactable = one == CloudProgress;
    }

    private static void Write(Label? label, int number) => label?.Text = number.ToString(CultureInfo.InvariantCulture);
}
