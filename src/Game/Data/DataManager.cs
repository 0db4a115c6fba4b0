using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Owns what the game knows of its player, from the first scene to the end of the run. Pages read and change the records through it.
/// Each subject has a file of its own.
/// </summary>
[CreatedAt(-1000)]
public sealed partial class DataManager : BaseDataManager
{
    public GameData gameData = new();
    public LevelData levelData = new();
    public VersionData versionData = new();
    public UserData userData = new();
    public ChatData chatData = new();

    /// <summary>A line for the player that comes over everything; closed by <see cref="TurnOffNotify"/>.</summary>
    public Node? notifyObj;
    public Label? notifyText;

    /// <summary>The one that lives; there is one from the first scene on.</summary>
    public static DataManager Instance { get; private set; } = null!;

    /// <summary>Money between players.</summary>
    public Owed Owed => field ??= new(this);

    /// <summary>A scene that is opened again brings another hub. It must go without touching the records.</summary>
    private bool IsSpare => Instance != this;

    protected override void Created()
    {
        if (!StayAlone(Instance))
            return;
        Instance = this;
        LoadGameData();
        LoadLevelData();
        LoadVersionData();
        LoadUserData();
        LoadChatData();
        BeginTexts();
    }

    public void TurnOffNotify() => notifyObj?.Hide();

    protected override void Started()
    {
        if (IsSpare)
            return;
        if (Saves.IsInUse)
            Notify("Quor_SavesInUse", "The game is already open in another window. What you do in this one will not be saved.");
        else if (Saves.IsReadOnly)
            TellThatNothingIsSaved();
        Run(StartUp());
    }

    /// <summary>What belongs to one run only is taken out of the records, and off the board where pages leave notes for each other.</summary>
    protected override void Quitting()
    {
        if (IsSpare)
            return;

        if (CurrentActiveChallenge.CurrentChallenge is { ChallengeStatus: "Victory" } won)
            Owed.EndChallenge(won); // Whoever closes the window before taking the reward has won it all the same.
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
        if (IsSpare)
            return;
        UtilityData.isStart = false;
        SaveGameData();
    }

    /// <param name="otherwise">Said while there are no texts yet.</param>
    private void Notify(string key, string otherwise)
    {
        if (App.Texts?.Find(key) != null)
            notifyText?.Key = key;
        else
            notifyText?.Text = otherwise;
        notifyObj?.Show();
    }
}
