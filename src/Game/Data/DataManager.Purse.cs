// The purse: coins, keys and helps that the player owns and can spend. Amounts can become negative: callers check first whether there is enough. Every change
// goes through the method Change, which writes it to a log.
using System.Runtime.CompilerServices;
using Quor_Common;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    public const int LevelsBeforeKeysShow = 3; // Number of completed levels from which on players see their keys. With as many keys, they see them earlier.
    public const int MaxHiddenSilverKeys = 9; // Up to this number, silver keys don't buy anything yet. Players see them earlier if they find some in a level.

    // Whether pages show how many keys, silver keys and skips the player has. New players don't see them until they can use them. From then on, they always do,
    // also when few are left. That is saved with the next change of the purse, which is early enough: until then, the same amounts give the same answer.
    public bool AreKeysShown => gameData.HasSeenKeys |= Math.Max(GetTotalLevelsCompleted(), gameData.KeyCount) >= LevelsBeforeKeysShow;

    public bool AreSilverKeysShown => gameData.HasSeenSilverKeys |= gameData.SilverKeyCount > MaxHiddenSilverKeys;

    public bool AreSkipsShown => gameData.HasSeenSkips |= gameData.SkipCount >= BaseQuorCommonClass.LEVEL_SKIP_COUNT;

    public override int GetGoldCoinCount() => gameData.GoldCoinCount;

    public override int GetSilverCoinCount() => gameData.SilverCoinCount;

    public override int GetHintCount() => gameData.HintCount;

    public override int GetVideoCount() => gameData.VideoCount;

    public override int GetSkipCount() => gameData.SkipCount;

    public override void AddGoldCoinCount(int addGoldCoin, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.GoldCoinCount, addGoldCoin, reason);
        SaveAndShowLater(delayTime);
    }

    /// <summary>Adds stars to the player's total. In spite of the name, adds no coins.</summary>
    /// <param name="delayTime">Seconds until the counters on the screen are redrawn; or <see cref="BaseDataManager.UpdatedByCaller"/>.</param>
    /// <param name="reason">Written to the log of the purse. By default, the name of the calling method.</param>
    public void AddStarEarnedCoinCount(int AddStarCount, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.TotalStarCount, AddStarCount, reason);
        SaveAndShowLater(delayTime);
    }

    public override void AddSilverCoinCount(int addSilverCoin, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SilverCoinCount, addSilverCoin, reason);
        SaveAndShowLater(delayTime);
    }

    public override void AddSilverKeyCount(int addSilverKey, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SilverKeyCount, addSilverKey, reason);
        SaveAndShowLater(delayTime);
    }

    public void AddKeyCount(int addKey, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.KeyCount, addKey, reason);
        SaveAndShowLater(delayTime);
    }

    /// <summary>Adds to the time for which the small games can still be played.</summary>
    /// <param name="addTimer">Seconds.</param>
    /// <param name="delayTime">Seconds until the counters on the screen are redrawn; or <see cref="BaseDataManager.UpdatedByCaller"/>.</param>
    public void AddTimerCount(int addTimer, int delayTime)
    {
        gameData.easyMemoryGameTimeData.timeDuration += addTimer;
        SaveAndShowLater(delayTime);
    }

    /// <summary>Adds lives for the small games.</summary>
    /// <param name="delayTime">Seconds until the counters on the screen are redrawn; or <see cref="BaseDataManager.UpdatedByCaller"/>.</param>
    /// <param name="reason">Written to the log of the purse. By default, the name of the calling method.</param>
    public void AddLifeCount(int addLife, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.lifeLeftBallShooterGame.lifeleft, addLife, reason);
        SaveAndShowLater(delayTime);
    }

    /// <summary>
    /// Takes gold from the purse, even if there is too little: the caller checks that before. Outside of a friend's challenge, also adds it to what the player
    /// has spent in the current level, for statistics; that is only saved with the next <see cref="SaveLevelData"/>.
    /// </summary>
    /// <param name="delayTime">Not used: the counters on the screen are redrawn at once.</param>
    /// <param name="reason">Written to the log of the purse. By default, the name of the calling method.</param>
    public override void RemoveGoldCoinCount(int removeGoldCoin, int delayTime, [CallerMemberName] string reason = "")
    {
        int index = gameData.CurrentLevel - 1;
        if (!CurrentActiveChallenge.IsInChallenge && index >= 0 && index < levelData.GoldCoinsSpent.Length)
            levelData.GoldCoinsSpent[index] += removeGoldCoin;
        Change(ref gameData.GoldCoinCount, -removeGoldCoin, reason);
        SaveAndShow();
    }

    public override void RemoveHintCount(int removeHint, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.HintCount, -removeHint, reason);
        SaveAndShow();
    }

    public override void RemoveSkipCount(int removeSkip, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SkipCount, -removeSkip, reason);
        SaveAndShow();
    }

    public override void RemoveVideoCount(int removeVideo, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.VideoCount, -removeVideo, reason);
        SaveAndShow();
    }

    /// <summary>
    /// Sets the amounts in the purse, after a comparison with another copy of the player's record, such as the one in their account. Doesn't save: the caller
    /// does.
    /// </summary>
    /// <param name="choose">
    /// Gets the present amount and the one in the copy, and returns the new amount. Called for each kind of coin, key and help, for spins and for stars. For
    /// silver and stars, it gets the larger amount in place of the copy's.
    /// </param>
    /// <param name="reason">Written to the log of the purse.</param>
    internal void SetPurse(GameData copy, Func<int, int, int> choose, string reason)
    {
        Fill(ref gameData.GoldCoinCount, copy.GoldCoinCount);
        Fill(ref gameData.HintCount, copy.HintCount);
        Fill(ref gameData.SkipCount, copy.SkipCount);
        Fill(ref gameData.VideoCount, copy.VideoCount);
        Fill(ref gameData.KeyCount, copy.KeyCount);
        Fill(ref gameData.SpinCount, copy.SpinCount);
        Fill(ref gameData.SilverCoinCount, Math.Max(gameData.SilverCoinCount, copy.SilverCoinCount)); // Older games haven't updated silver in their copies.
        Fill(ref gameData.SilverKeyCount, Math.Max(gameData.SilverKeyCount, copy.SilverKeyCount));
        Fill(ref gameData.TotalStarCount, Math.Max(gameData.TotalStarCount, copy.TotalStarCount)); // Stars are never lost.

        void Fill(ref int own, int theirs, [CallerArgumentExpression(nameof(own))] string name = "") => Change(ref own, choose(own, theirs) - own, reason, name);
    }

    /// <summary>
    /// Redraws everything on the screen that shows the player's coins and other records. Call this after changing <see cref="gameData"/> directly.
    /// </summary>
    public void InvokeUIUpdate() => AfterSave(() => OnUIUpdate?.Invoke());

    // Let pictures of what the player has got fly to its counter. They don't change the purse.
    public void InvokeOnGoldCoinCollect(int GoldCoinCount) => AfterSave(() => OnGoldCoinCollectEffect?.Invoke(GoldCoinCount));

    public void InvokeOnSilverCoinCollect(int SilverCoinCount) => AfterSave(() => OnSilverCoinCollectEffect?.Invoke(SilverCoinCount));

    public void InvokeOnKeyCollect(int KeyCount) => AfterSave(() => OnKeyCollectEffect?.Invoke(KeyCount));

    public void InvokeOnTimerCollect(int TimerCount) => AfterSave(() => OnTimerCollectEffect?.Invoke(TimerCount));

    public void InvokeOnLifeCollect(int LifeCount) => AfterSave(() => OnLifeCollectEffect?.Invoke(LifeCount));

    public void InvokeOnHintCollect() => AfterSave(() => OnHintCollectEffect?.Invoke());

    public void InvokeOnSkipCollect() => AfterSave(() => OnSkipCollectEffect?.Invoke());

    public void InvokeOnVideoCollect() => AfterSave(() => OnVideoCollectEffect?.Invoke());

    /// <summary>
    /// Changes an amount in the purse, and writes that to a log (<see cref="PurseLog"/>). The caller checks before whether the player has enough, and saves
    /// afterwards.
    /// </summary>
    /// <param name="counter">A field of <see cref="gameData"/>.</param>
    /// <param name="amount">What is added; negative if the player pays.</param>
    /// <param name="reason">Written to the log.</param>
    /// <param name="name">Leave this out: the compiler passes the field's name for the log.</param>
    private void Change(ref int counter, int amount, string reason, [CallerArgumentExpression(nameof(counter))] string name = "")
    {
        counter = (int)Math.Min((long)counter + amount, int.MaxValue); // More would overflow: friends can give without limit.
        if (amount != 0)
            PurseLog.Write($"{name.Split('.')[^1]} {amount:+0;-0} = {counter}: {reason}{(gameData.isPlayerInLevel == 1 ? $", level {gameData.CurrentLevel}" : "")}");
    }

    /// <summary>Saves <see cref="gameData"/>, and redraws the counters on the screen later.</summary>
    /// <param name="delayTime">Seconds until they are redrawn. <see cref="BaseDataManager.UpdatedByCaller"/>: they aren't.</param>
    private void SaveAndShowLater(int delayTime)
    {
        SaveGameData();
        if (delayTime != UpdatedByCaller)
            Later(delayTime, InvokeUIUpdate);
    }

    private void SaveAndShow()
    {
        SaveGameData();
        InvokeUIUpdate();
    }
}
