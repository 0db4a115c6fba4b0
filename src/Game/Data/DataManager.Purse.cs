namespace Korb_Mirel;

/// <summary>The counters of the purse. They may run into the red: whoever charges the player looks first.</summary>
public sealed partial class DataManager
{
    public override int GetGoldCoinCount() => gameData.GoldCoinCount;

    public override int GetSilverCoinCount() => gameData.SilverCoinCount;

    public override int GetHintCount() => gameData.HintCount;

    public override int GetVideoCount() => gameData.VideoCount;

    public override int GetSkipCount() => gameData.SkipCount;

    public override void AddGoldCoinCount(int addGoldCoin, int delayTime)
    {
        gameData.GoldCoinCount += addGoldCoin;
        Earned(delayTime);
    }

    public void AddStarEarnedCoinCount(int AddStarCount, int delayTime)
    {
        gameData.TotalStarCount += AddStarCount;
        Earned(delayTime);
    }

    public override void AddSilverCoinCount(int addSilverCoin, int delayTime)
    {
        gameData.SilverCoinCount += addSilverCoin;
        Earned(delayTime);
    }

    public override void AddSilverKeyCount(int addSilverKey, int delayTime)
    {
        gameData.SilverKeyCount += addSilverKey;
        Earned(delayTime);
    }

    public override void AddHintCount(int addHint, int delayTime)
    {
        gameData.HintCount += addHint;
        Earned(delayTime);
    }

    public override void AddSkipCount(int addSkip, int delayTime)
    {
        gameData.SkipCount += addSkip;
        Earned(delayTime);
    }

    public override void AddVideoCount(int addVideo, int delayTime)
    {
        gameData.VideoCount += addVideo;
        Earned(delayTime);
    }

    public void AddKeyCount(int addKey, int delayTime)
    {
        gameData.KeyCount += addKey;
        Earned(delayTime);
    }

    /// <param name="addTimer">Seconds of play in the mini-games.</param>
    public void AddTimerCount(int addTimer, int delayTime)
    {
        gameData.easyMemoryGameTimeData.timeDuration += addTimer;
        Earned(delayTime);
    }

    public void AddLifeCount(int addLife, int delayTime)
    {
        gameData.lifeLeftBallShooterGame.lifeleft += addLife;
        Earned(delayTime);
    }

    /// <summary>What a level cost is remembered for that level.</summary>
    public override void RemoveGoldCoinCount(int removeGoldCoin, int delayTime)
    {
        if ((uint)(gameData.CurrentLevel - 1) < (uint)levelData.GoldCoinsSpent.Length)
            levelData.GoldCoinsSpent[gameData.CurrentLevel - 1] += removeGoldCoin;
        gameData.GoldCoinCount -= removeGoldCoin;
        SaveAndShow();
    }

    public override void RemoveSilverCoinCount(int removeSilverCoin, int delayTime)
    {
        gameData.SilverCoinCount -= removeSilverCoin;
        SaveAndShow();
    }

    public override void RemoveSilverKeyCount(int removeSilverKey, int delayTime)
    {
        gameData.SilverKeyCount -= removeSilverKey;
        SaveAndShow();
    }

    public override void RemoveHintCount(int removeHint, int delayTime)
    {
        gameData.HintCount -= removeHint;
        SaveAndShow();
    }

    public override void RemoveSkipCount(int removeSkip, int delayTime)
    {
        gameData.SkipCount -= removeSkip;
        SaveAndShow();
    }

    public override void RemoveVideoCount(int removeVideo, int delayTime)
    {
        gameData.VideoCount -= removeVideo;
        SaveAndShow();
    }

    /// <summary>Lets all counters and prices be drawn again. Whoever changes <see cref="gameData"/> directly calls this.</summary>
    public void InvokeUIUpdate() => OnUIUpdate?.Invoke();

    public void InvokeOnGoldCoinCollect(int GoldCoinCount) => OnGoldCoinCollectEffect?.Invoke(GoldCoinCount);

    public void InvokeOnSilverCoinCollect(int SilverCoinCount) => OnSilverCoinCollectEffect?.Invoke(SilverCoinCount);

    public void InvokeOnKeyCollect(int KeyCount) => OnKeyCollectEffect?.Invoke(KeyCount);

    public void InvokeOnTimerCollect(int TimerCount) => OnTimerCollectEffect?.Invoke(TimerCount);

    public void InvokeOnLifeCollect(int LifeCount) => OnLifeCollectEffect?.Invoke(LifeCount);

    public void InvokeOnHintCollect() => OnHintCollectEffect?.Invoke();

    public void InvokeOnSkipCollect() => OnSkipCollectEffect?.Invoke();

    public void InvokeOnVideoCollect() => OnVideoCollectEffect?.Invoke();

    private void Earned(int delayTime)
    {
        SaveGameData();
        if (delayTime != -1)
            Later(delayTime, InvokeUIUpdate);
    }

    private void SaveAndShow()
    {
        SaveGameData();
        InvokeUIUpdate();
    }
}
