// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its subject.
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    // Levels.
    public Action? OnShowBuyAdsPopUp;

    // Purchases.
    public Action<int>? redirectPurchase;
    public Action? PurchaseFailed;

    // Adverts.
    public Action? consentCheck;

    // Pages.
    public Action? OpenPromotionGames;

    // Player and network.
    public Action<bool>? LeaderBoardDataFetched;
    public Action? showConfirmationLoadingCloud;
    public Action? showConfirmationLoadingDevice;

    // The player has agreed in the pop-up page. Levels listen to the events of BaseDataManager instead.
    public Action? bgHint;
    public Action? showPuzzleEasy;
    public Action? showPuzzleMedium;
    public Action? showOnlinePuzzleHint;
    public Action? showMiniGameSpecial;
    public Action? levelSkipPaid;

    public bool IsCategoryRateUsShown(int chapter) => gameData.CategoryRateUsShown.Contains(chapter);

    /// <summary>Asks whether to leave the level or the game, like <see cref="EscapeGame"/>.</summary>
    public void OpenScene() => EscapeGame();

    /// <summary>Signs the player in because they have asked for it.</summary>
    public void StartSignIn() => ServerCodeCallBack(_ => { });

    public override bool DeductGoldCoinCount(DeductGoldCoinCountID goldCoinCountID)
    {
        if (!Charge(gameData.GoldCoinCount, Price.BaseGoldPrice(goldCoinCountID), RemoveGoldCoinCount, $"{goldCoinCountID}"))
            return false;
        SaveToAccount();
        return true;
    }

    public override bool DeductHintCount(DeductHintCountID hintCountID) => Charge(gameData.HintCount, Price.PriceOf(hintCountID), RemoveHintCount, $"{hintCountID}");

    public override bool DeductSkipCount(DeductSkipCountID skipCountID) => Charge(gameData.SkipCount, Price.PriceOf(skipCountID), RemoveSkipCount, $"{skipCountID}");

    public override bool DeductVideoCount(DeductVideoCountID videoCountID)
    {
        int count = videoCountID == DeductVideoCountID.SHOW_VIDEO ? Price.LEVEL_VIDEO_COUNT : Price.LEVEL_PUZZLE_VIDEO_COUNT;
        return Charge(gameData.VideoCount, count, RemoveVideoCount, $"{videoCountID}");
    }

    private static bool Charge(int balance, int price, Action<int, int, string> remove, string reason)
    {
        if (balance < price)
            return false;
        remove(price, 0, reason);
        return true;
    }

    public static void ChangeAddressableCommonLoadMethod(bool bUseAlternateServer) =>
        _addressOf = bUseAlternateServer ? UseKorbServerCommonURL : UseAlternativeServerCommonURL;

    public static void ChangeAddressableEarndedCoinsLoadMethod(bool bUseAlternateServer) =>
        _addressOf = bUseAlternateServer ? UseKorbServerEarnedCoinsURL : UseAlternativeServerEarnedCoinsURL;

    private static string UseAlternativeServerCommonURL(string address) => In(UtilityData.CommonShaderAlternativePath, address);

    private static string UseKorbServerCommonURL(string address) => In(UtilityData.CommonShaderKorbPath, address);

    private static string UseAlternativeServerEarnedCoinsURL(string address) => In(UtilityData.EaredCoinsPuzzleAlternativePath, address);

    private static string UseKorbServerEarnedCoinsURL(string address) => In(UtilityData.EaredCoinsPuzzleShaderKorbPath, address);

    private static string In(string folder, string address) => address.StartsWith("http", StringComparison.Ordinal) ? folder + FileNameOf(address) : address;

    public Action? InternetSlowPopUp;

    /// <summary>Lists the player's friends. All three lists are in the same order.</summary>
    public static void GetFriendsData(out List<string> ids, out List<string> names, out List<int> avatars)
    {
        HarbourPlayer[] friends = [.. QuorUserProfileData.Friends];
        ids = [.. friends.Select(friend => friend.Id)];
        names = [.. friends.Select(friend => friend.Name)];
        avatars = [.. friends.Select(friend => friend.Avatar)];
    }

    public void DeleteCommonBundle() => Content?.Delete(AddressableBundleName.Common);

    public void SetFirstTaskShown(int level)
    {
        LeaderboardShownFlag(level) = 1;
        SaveGameData();
    }

    public void PaidSpinBuy5Spins() => GivePaidSpins(5);

    public void PaidSpinBuy10Spins() => GivePaidSpins(10);

    // Choose which multiplier the page for multiplied rewards offers.
    public void Open2xRewardPopUp() => UtilityData.rewardPopUpId = 1;

    public void Open3xRewardPopUp() => UtilityData.rewardPopUpId = 2;

    public void Open4xRewardPopUp() => UtilityData.rewardPopUpId = 3;

    private void GivePaidSpins(int spins)
    {
        Change(ref gameData.PaidSpinCount, spins, PackReason);
        SaveAndShow();
    }

    /// <summary>Whether the present time is before the saved one, because a clock was put back. Ignores minutes.</summary>
    public bool IsCheated(QuorCommonTimeSpan saved, QuorCommonTimeSpan present) =>
        (present.YearData, present.MonthData, present.DateData, present.HourData).CompareTo((saved.YearData, saved.MonthData, saved.DateData, saved.HourData)) < 0;

    public void CheckSpinWheelIsCheated()
    {
        if (!IsCheated(gameData.FreeSpinWheelTimeSpan, new QuorCommonTimeSpan { StartTime = Time.Today }))
            return;
        gameData.cheated = true;
        UtilityClass.AnalyticsCheatedPerson();
        SaveGameData();
    }

    public int GetTotalLevelsCount() => Chapter.All.Take(CountedChapters).Sum(chapter => chapter.Released);

    public override void AddHintCount(int addHint, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.HintCount, addHint, reason);
        SaveAndShowLater(delayTime);
    }

    public override void AddSkipCount(int addSkip, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SkipCount, addSkip, reason);
        SaveAndShowLater(delayTime);
    }

    public override void AddVideoCount(int addVideo, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.VideoCount, addVideo, reason);
        SaveAndShowLater(delayTime);
    }

    public override void RemoveSilverCoinCount(int removeSilverCoin, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SilverCoinCount, -removeSilverCoin, reason);
        SaveAndShow();
    }

    public override void RemoveSilverKeyCount(int removeSilverKey, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SilverKeyCount, -removeSilverKey, reason);
        SaveAndShow();
    }

    /// <summary>Notes that the player was asked to rate a chapter. Doesn't save.</summary>
    public void CategoryRateUsShown(int chapter) => gameData.CategoryRateUsShown.Add(chapter);

    public void InitializeUserData()
    {
        userData = new UserData();
        SaveUserData();
    }

    public void InitializeChatData()
    {
        chatData = new ChatData();
        SaveChatData();
    }

    /// <summary>Deletes all records except the chats, and begins new ones.</summary>
    public void DeleteSaveData()
    {
        if (Delete(saveFileName, InitializeGameData))
            InvokeUIUpdate();
        Delete(saveLevelFileName, InitializeLevelData);
        Delete(saveVersionFileName, InitializeVersionData);
        Delete(saveUserFileName, InitializeUserData);
    }

    private static bool Delete(string file, Action initialize)
    {
        if (!Saves.Has(file))
            return false;
        Saves.Delete(file);
        initialize();
        return true;
    }

    private const int GoodPing = 150; // Milliseconds until the answer.

    /// <param name="callback">Gets whether a server has answered fast enough.</param>
    public void CheckInternetSpeedGood(Action<bool> callback) => Run(ShowInternetCheck(callback));

    private IEnumerator<Wait?> ShowInternetCheck(Action<bool> callback)
    {
        var watch = Stopwatch.StartNew();
        Task<WebReply> request = Harbour.Ask(UtilityData.probeUrl, null, Token);
        yield return Wait.For(request);
        callback(request.Result.IsGood && watch.ElapsedMilliseconds <= GoodPing);
    }

    public override int GetCurrentLevel() => gameData.CurrentLevel;

    public override void SetCurrentLevel(int currentLevel)
    {
        gameData.CurrentLevel = currentLevel;
        SaveGameData();
    }

    /// <param name="callback">Gets whether there are new free spins.</param>
    public async void OnFreeSpinTimerOver(Action<bool> callback) => callback(await RefillFreeSpins() == TimeSpan.Zero);

    public void OnSpinCompleted()
    {
        Change(ref gameData.SpinCount, -1, WheelReason);
        SaveGameData();
    }
}
