using System.Globalization;
using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Page that shows the player's progress on this computer beside the copy in their account, and copies one to the other. Completed levels are kept in either
/// case.
/// </summary>
public sealed class RestoreProgressPage : Component
{
    // The player's coins, keys and completed levels on this computer, then those in the account.
    public Label? CoinsOffline, KeysOffline, LevelsCompletedOffline;
    public Label? totalCashOnline, totalKeysOnline, totalLevelCompletedOnline;

    public Node? CloudProgress;
    public Node? retriveText; // Shown while the copy in the account is being read.
    public Node? retriveFaiedText; // Shown if the copy can't be read, with the reason.

    /// <summary>Button to sign in. Shown if the player isn't signed in.</summary>
    public Node? LoginButton;

    /// <summary>Buttons that copy the progress to the account, and from it. Disabled until the copy in the account was read.</summary>
    public Button? ToAccount, FromAccount;

    /// <summary>Ask whether to copy the progress to the account, or from it.</summary>
    public Node? ToAccountQuestion, FromAccountQuestion;
    public Label? ToAccountText, FromAccountText; // What the two questions say.

    public Node? Copied; // Says that the progress was copied. Both sides may have been equal before, so that the numbers don't tell.

    public Label? AccountName;

    /// <summary>
    /// Text saying that the account is stored on this computer, too. Hidden if the player has joined a friend's server: then it is stored there.
    /// </summary>
    public Node? SameComputerNote;

    private GameData? _copy; // The copy in the account, as the page shows it.

    /// <summary>
    /// Text key that explains why the account couldn't be read: the friend's server is full, it doesn't answer, or, in all other cases, something else has
    /// failed.
    /// </summary>
    internal static string FailureKey => Hub.Harbour switch
    {
        { IsFull: true } => "Harbour_Full",
        { State: HarbourState.Away } => "Presents_NoAnswer",
        _ => "Restore_Failed",
    };

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Reads the copy in the account again, because another computer may have changed it since the page was opened. Then asks whether to copy the progress there,
    /// and says what the account would lose.
    /// </summary>
    public void AskToCopyToAccount() => Compare(() => Ask(ToAccountQuestion, ToAccountText, "Restore_DeviceText", Hub.gameData, _copy));

    /// <summary>Reads the copy in the account again, asks whether to take over the progress from there, and says what this computer would lose.</summary>
    public void AskToCopyFromAccount() => Compare(() => Ask(FromAccountQuestion, FromAccountText, "Restore_CloudText", _copy, Hub.gameData));

    /// <summary>
    /// Takes over the progress from the copy in the account, as <see cref="ProgressMerger.RestoreFrom(GameData)"/> says. Levels completed on this computer stay
    /// completed.
    /// </summary>
    public void LoadingCloud() => GooglePlaySaveManager.LoadGameCallBack(isRestored =>
    {
        if (!this.Exists())
            return;
        if (isRestored)
            Scenes.Find<MainMenuPage>(Node)?.ReloadWhenHome();
        ShowResult(isRestored);
    });

    /// <summary>Saves the progress on this computer to the account. Levels that are completed only in the account stay completed.</summary>
    public async void LoadingDevice()
    {
        bool isSaved = await GooglePlaySaveManager.Save();
        if (this.Exists())
            ShowResult(isSaved);
    }

    /// <summary>
    /// Signs the player in. On a friend's server, this can need a name first, or the code from the player's other computer: then opens the dialog for them.
    /// </summary>
    public void SignInButtonPressed()
    {
        if (Hub.Harbour.State == HarbourState.Joined && Scenes.Find<QuorUserProfileManager>(Node) is { } profile)
        {
            _ = profile.CheckOnPlayerNotCreated(() => Compare());
            return;
        }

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
        Hub.Harbour.Changed += CompareAfterReconnecting;
        UIUpdate();
        Compare();
    }

    protected override void Disabled()
    {
        Hub.OnUIUpdate -= UIUpdate;
        Hub.Harbour.Changed -= CompareAfterReconnecting;
    }

    /// <summary>Reads the copy in the account again if that has failed, and the joined server now answers again.</summary>
    private void CompareAfterReconnecting()
    {
        if (Hub.Harbour.State == HarbourState.Joined && retriveFaiedText is { IsOn: true })
            Compare();
    }

    /// <summary>Shows that the progress was copied, or that this has failed.</summary>
    private void ShowResult(bool isCopied)
    {
        if (isCopied)
            Compare(isCopied: true);
        else
            Show(retriveFaiedText);
    }

    private void UIUpdate()
    {
        Write(CoinsOffline, Hub.gameData.GoldCoinCount);
        Write(KeysOffline, Hub.gameData.KeyCount);
        Write(LevelsCompletedOffline, Hub.GetTotalLevelsCompleted());
        AccountName?.Text = Hub.PlayerName;
    }

    /// <summary>
    /// Reads the copy of the player's progress in their account, and shows it. If that copy was saved by this computer, brings it up to date first.
    /// </summary>
    /// <param name="isCopied">Whether the player has just copied the progress to the account or from it. Then the page says so.</param>
    public void Compare(bool isCopied = false) => Compare(() => Copied?.IsOn = isCopied);

    /// <param name="whenRead">Called when the page shows the copy; not if that couldn't be read, or if the page was closed meanwhile.</param>
    private async void Compare(Action whenRead)
    {
        SameComputerNote?.IsOn = Hub.Harbour.State is HarbourState.Alone or HarbourState.Open;
        if (!Hub.Account.IsSignedIn)
        {
            Show(LoginButton);
            return;
        }

        Show(retriveText);
        await GooglePlaySaveManager.UpdateOwnCopy(); // Without this, the page would show what the player had a while ago.
        GooglePlaySaveManager.LoadGameData(game => GooglePlaySaveManager.LoadLevelData(levels =>
        {
            if (!this.Exists())
                return;
            bool isRead = game != null && levels != null;
            _copy = game;
            Show(isRead ? CloudProgress : retriveFaiedText);
            Write(totalCashOnline, game?.GoldCoinCount ?? 0);
            Write(totalKeysOnline, game?.KeyCount ?? 0);
            Write(totalLevelCompletedOnline, levels == null ? 0 : Hub.GetTotalLevelsCompleted(levels));
            if (isRead && IsActive)
                whenRead();
        }));
    }

    /// <summary>
    /// Shows one of the page's four parts, and hides the others and <see cref="Copied"/>. The buttons that copy the progress work only with
    /// <see cref="CloudProgress"/>.
    /// </summary>
    /// <param name="one">
    /// <see cref="CloudProgress"/>, the text that the progress is being read or that this has failed, or the button to sign in. Null hides all four.
    /// </param>
    private void Show(Node? one)
    {
        Copied?.Hide();
        foreach (Node? each in (ReadOnlySpan<Node?>)[CloudProgress, retriveText, retriveFaiedText, LoginButton])
            each?.IsOn = each == one;
        retriveFaiedText?.Find<Label>()?.Key = FailureKey;
        ToAccount?.Interactable = one == CloudProgress;
        FromAccount?.Interactable = one == CloudProgress;
    }

    /// <summary>Shows a question whether to copy the progress.</summary>
    /// <param name="plainText">Text key for the question if both records have the same money, so that none is replaced.</param>
    /// <param name="from">The record whose money replaces that in <paramref name="to"/>.</param>
    private static void Ask(Node? question, Label? text, string plainText, GameData? from, GameData? to)
    {
        text?.Text = from == null || to == null || ProgressMerger.HaveSamePurse(from, to)
            ? LocalizationManager.Localize(plainText)
            : LocalizationManager.Localize("Restore_Replaces", from.GoldCoinCount, to.GoldCoinCount, from.KeyCount, to.KeyCount);
        question?.Show();
    }

    private static void Write(Label? label, int number) => label?.Text = number.ToString(CultureInfo.InvariantCulture);
}
