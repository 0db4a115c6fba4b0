// What the player owns and can spend. Amounts can become negative: callers check first whether there is enough.
// Every change goes through Change, which writes it to the purse's log.
using System.Runtime.CompilerServices;

namespace Korb_Mirel;

public sealed partial class DataManager
{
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

    /// <summary>Adds stars to the player's total. In spite of the name, no coins.</summary>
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

    /// <summary>Adds play time for the small games.</summary>
    /// <param name="addTimer">Seconds.</param>
    public void AddTimerCount(int addTimer, int delayTime)
    {
        gameData.easyMemoryGameTimeData.timeDuration += addTimer;
        SaveAndShowLater(delayTime);
    }

    /// <summary>Adds lives for the small games.</summary>
    public void AddLifeCount(int addLife, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.lifeLeftBallShooterGame.lifeleft, addLife, reason);
        SaveAndShowLater(delayTime);
    }

    /// <summary>Takes gold from the purse, and adds it to what the current level has cost.</summary>
    public override void RemoveGoldCoinCount(int removeGoldCoin, int delayTime, [CallerMemberName] string reason = "")
    {
        if (!CurrentActiveChallenge.IsInChallenge && (uint)(gameData.CurrentLevel - 1) < (uint)levelData.GoldCoinsSpent.Length)
            levelData.GoldCoinsSpent[gameData.CurrentLevel - 1] += removeGoldCoin;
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

    /// <summary>Sets the amounts in the purse by those in another copy of the record, such as the one in the player's account. Doesn't save.</summary>
    /// <param name="choose">Gets the present amount and the one in the copy, and returns the new one.</param>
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

    /// <summary>Lets all counters and prices on the screen be drawn again. Call this after changing <see cref="gameData"/> directly.</summary>
    public void InvokeUIUpdate() => AfterSave(() => OnUIUpdate?.Invoke());

    // These let something that was won fly to its counter. They don't change the purse.
    public void InvokeOnGoldCoinCollect(int GoldCoinCount) => AfterSave(() => OnGoldCoinCollectEffect?.Invoke(GoldCoinCount));

    public void InvokeOnSilverCoinCollect(int SilverCoinCount) => AfterSave(() => OnSilverCoinCollectEffect?.Invoke(SilverCoinCount));

    public void InvokeOnKeyCollect(int KeyCount) => AfterSave(() => OnKeyCollectEffect?.Invoke(KeyCount));

    public void InvokeOnTimerCollect(int TimerCount) => AfterSave(() => OnTimerCollectEffect?.Invoke(TimerCount));

    public void InvokeOnLifeCollect(int LifeCount) => AfterSave(() => OnLifeCollectEffect?.Invoke(LifeCount));

    public void InvokeOnHintCollect() => AfterSave(() => OnHintCollectEffect?.Invoke());

    public void InvokeOnSkipCollect() => AfterSave(() => OnSkipCollectEffect?.Invoke());

    public void InvokeOnVideoCollect() => AfterSave(() => OnVideoCollectEffect?.Invoke());

    /// <summary>Changes a counter, and writes that to the purse's log. Doesn't save.</summary>
    /// <param name="counter">A field of <see cref="gameData"/>. Its name is written to the log.</param>
    private void Change(ref int counter, int amount, string reason, [CallerArgumentExpression(nameof(counter))] string name = "")
    {
        counter = (int)Math.Min((long)counter + amount, int.MaxValue); // More would overflow: friends can give without limit.
        if (amount != 0)
            PurseLog.Write($"{name.Split('.')[^1]} {amount:+0;-0} = {counter}: {reason}{(gameData.isPlayerInLevel == 1 ? $", level {gameData.CurrentLevel}" : "")}");
    }

    /// <summary>Saves the record, and updates the counters after the delay in seconds; not at all for <see cref="BaseDataManager.UpdatedByCaller"/>.</summary>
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
