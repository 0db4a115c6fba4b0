using System.Runtime.CompilerServices;

namespace Korb_Mirel;

/// <summary>
/// The counters of the purse. They may run into the red: whoever charges the player looks first.
/// All of them change by <see cref="Change"/> alone, so that the purse's log can answer for every coin.
/// </summary>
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
        Earned(delayTime);
    }

    public void AddStarEarnedCoinCount(int AddStarCount, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.TotalStarCount, AddStarCount, reason);
        Earned(delayTime);
    }

    public override void AddSilverCoinCount(int addSilverCoin, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SilverCoinCount, addSilverCoin, reason);
        Earned(delayTime);
    }

    public override void AddSilverKeyCount(int addSilverKey, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.SilverKeyCount, addSilverKey, reason);
        Earned(delayTime);
    }

    public void AddKeyCount(int addKey, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.KeyCount, addKey, reason);
        Earned(delayTime);
    }

    /// <param name="addTimer">Seconds of play in the mini-games.</param>
    public void AddTimerCount(int addTimer, int delayTime)
    {
        gameData.easyMemoryGameTimeData.timeDuration += addTimer;
        Earned(delayTime);
    }

    public void AddLifeCount(int addLife, int delayTime, [CallerMemberName] string reason = "")
    {
        Change(ref gameData.lifeLeftBallShooterGame.lifeleft, addLife, reason);
        Earned(delayTime);
    }

    /// <summary>What a level cost is remembered for that level.</summary>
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

    /// <summary>Takes over a copy's counters. Saving is up to the caller.</summary>
    /// <param name="choose">Finds the new value from the own one and the copy's.</param>
    internal void FillPurse(GameData copy, Func<int, int, int> choose, string reason)
    {
        Fill(ref gameData.GoldCoinCount, copy.GoldCoinCount);
        Fill(ref gameData.HintCount, copy.HintCount);
        Fill(ref gameData.SkipCount, copy.SkipCount);
        Fill(ref gameData.VideoCount, copy.VideoCount);
        Fill(ref gameData.KeyCount, copy.KeyCount);
        Fill(ref gameData.SpinCount, copy.SpinCount);
        Fill(ref gameData.TotalStarCount, Math.Max(gameData.TotalStarCount, copy.TotalStarCount)); // Nobody loses a star.

        void Fill(ref int own, int theirs, [CallerArgumentExpression(nameof(own))] string name = "") => Change(ref own, choose(own, theirs) - own, reason, name);
    }

    /// <summary>Lets all counters and prices be drawn again. Whoever changes <see cref="gameData"/> directly calls this.</summary>
    public void InvokeUIUpdate() => Afterwards(() => OnUIUpdate?.Invoke());

    public void InvokeOnGoldCoinCollect(int GoldCoinCount) => Afterwards(() => OnGoldCoinCollectEffect?.Invoke(GoldCoinCount));

    public void InvokeOnSilverCoinCollect(int SilverCoinCount) => Afterwards(() => OnSilverCoinCollectEffect?.Invoke(SilverCoinCount));

    public void InvokeOnKeyCollect(int KeyCount) => Afterwards(() => OnKeyCollectEffect?.Invoke(KeyCount));

    public void InvokeOnTimerCollect(int TimerCount) => Afterwards(() => OnTimerCollectEffect?.Invoke(TimerCount));

    public void InvokeOnLifeCollect(int LifeCount) => Afterwards(() => OnLifeCollectEffect?.Invoke(LifeCount));

    public void InvokeOnHintCollect() => Afterwards(() => OnHintCollectEffect?.Invoke());

    public void InvokeOnSkipCollect() => Afterwards(() => OnSkipCollectEffect?.Invoke());

    public void InvokeOnVideoCollect() => Afterwards(() => OnVideoCollectEffect?.Invoke());

    /// <param name="counter">A field of <see cref="gameData"/>. Saving and showing it is up to the caller.</param>
    private void Change(ref int counter, int amount, string reason, [CallerArgumentExpression(nameof(counter))] string name = "")
    {
        counter = (int)Math.Min((long)counter + amount, int.MaxValue); // Friends can give without end.
        if (amount != 0)
            PurseLog.Write($"{name.Split('.')[^1]} {amount:+0;-0} = {counter}: {reason}{(gameData.isPlayerInLevel == 1 ? $", level {gameData.CurrentLevel}" : "")}");
    }

    private void Earned(int delayTime)
    {
        SaveGameData();
        if (delayTime != ShownByCaller)
            Later(delayTime, InvokeUIUpdate);
    }

    private void SaveAndShow()
    {
        SaveGameData();
        InvokeUIUpdate();
    }
}
