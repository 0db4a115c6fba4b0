using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Owns the player's records from the first scene to the end of the game. Pages read and change them through this component, and
/// tell each other by its events what has happened. Each subject has a file of its own, whose first line says what it holds.
/// </summary>
[CreationOrder(-1000)]
public sealed partial class DataManager : BaseDataManager
{
    private const float SaveAgainSeconds = 10;

    public GameData gameData = new();
    public LevelData levelData = new();
    public VersionData versionData = new();
    public UserData userData = new();
    public ChatData chatData = new();

    /// <summary>
    /// The window for messages that are shown on top of everything else, such as that saving has failed. <see cref="Notify"/> shows it,
    /// <see cref="TurnOffNotify"/> hides it.
    /// </summary>
    public Node? notifyObj;
    public Label? notifyText;

    /// <summary>The only instance. It exists from the first scene on.</summary>
    public static DataManager Instance { get; private set; } = null!;

    /// <summary>Payments and messages between players: presents, rewards, and results of challenges.</summary>
    public PlayerTransfers Transfers => field ??= new(this);

    /// <summary>
    /// Whether this is a superfluous second instance, which is created when the first scene is opened again. It is removed, and must not touch the records.
    /// </summary>
    private bool IsDuplicate => Instance != this;

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
        LoadGameData();
        gameData.ischeckUpdate = false; // If the last run was killed, this is still set, although the player may have updated the game since.
        LoadLevelData();
        LoadVersionData();
        LoadUserData();
        LoadChatData();
        LoadFirstTexts();
    }

    public void TurnOffNotify() => notifyObj?.Hide();

    protected override void Started()
    {
        if (IsDuplicate)
            return;
        if (Saves.IsInUse)
            Notify("Quor_SavesInUse", "The game is already open in another window. What you do in this one will not be saved.");
        else if (Saves.IsReadOnly || Saves.HasFailed)
            ShowSaveError();
        Saves.Failed += ShowSaveError; // Not in Created, where objects that are shown stay invisible.
        Every(SaveAgainSeconds, SaveAgainSeconds, SaveAgain);
        Run(StartUp());
    }

    /// <summary>Resets values that must not last until the next start. Called when the game ends.</summary>
    protected override void Quitting()
    {
        if (IsDuplicate)
            return;
        gameData.isPlayerInLevel = 0;
        gameData.ischeckUpdate = false;
        gameData.linkText = UtilityData.defaultPromotionImgUrl;
        gameData.RewardedAdID = 0;
        if (!gameData.IsResultDue)
            gameData.lastLevelCompletedTime = 0;
        UtilityData.newDownload = 0;
        UtilityData.isStart = false;
        UtilityData.IsAdShown = false;
        UtilityData.rewardedIntertitialAdsShowInLevelLoading = false;
        UtilityData.ONE_TIME_BEHAVIOUR_SHOW = 0;
        UtilityData.ONE_TIME_SHOW_DAILY_OFFER_CHECK = false;
        UtilityData.LoginShowPopUp = false;
        UtilityData.LeaderboardTesting = false;
        UtilityData.onTimeShowInviteFriends = false;
        UtilityData.SetPortrait = false;
        UtilityData.jsonResponseIpApi = "";
        SaveGameData();
    }

    protected override void Destroyed()
    {
        if (IsDuplicate)
            return;
        UtilityData.isStart = false;
        SaveGameData();
    }

    /// <summary>After a save has failed, tries again: the player may have made room on the disk, and play on for minutes before anything else is saved.</summary>
    private void SaveAgain()
    {
        if (Saves.HasFailed)
            SaveGameData();
    }

    /// <summary>Shows a message on top of everything else.</summary>
    /// <param name="key">Text key of the message.</param>
    /// <param name="otherwise">English text that is shown if the translated one isn't loaded.</param>
    private void Notify(string key, string otherwise)
    {
        if (App.Texts?.Find(key) != null)
            notifyText?.Key = key;
        else
            notifyText?.Text = otherwise;
        notifyObj?.Show();
    }
}
