using Korb_Mirel;
using Zeph;

namespace Game.Services;

/// <summary>
/// Merges the player's records with the copies in their account, which may come from another machine. Completed levels and achievements of both are kept.
/// Amounts of gold, keys and the like are never added up. Copies come over a network and may contain anything, so check what you take from them.
/// </summary>
internal static class ProgressMerger
{
    private static DataManager Hub => DataManager.Instance;

    private static GameData Own => Hub.gameData;

    /// <summary>
    /// Merges the account's copy into this machine's record. Of gold, keys and the like, the larger amount counts. Call this only the first time that this
    /// machine uses the account, or when the player has typed a code from another machine: otherwise, it would bring back what was spent.
    /// </summary>
    public static void JoinAccount(GameData copy)
    {
        Hub.SetPurse(copy, Math.Max, "FROM_ACCOUNT");
        AddAchieved(Own, copy);
        AddBought(copy);
        Own.ondayOfferPopUp |= copy.ondayOfferPopUp;
        Own.savepromocode = [.. Own.savepromocode.Union(copy.savepromocode)];
        Own.TakenFromMap = [.. Own.TakenFromMap.Union(copy.TakenFromMap)];
        Hub.SaveGameData();
    }

    /// <summary>
    /// Restores the record from the account's copy, because the player has asked for it. Gold, keys and the like are replaced by those in the copy, unless the
    /// copy is just an older state of this same record: its amounts would bring back what was spent since, and lose what was earned.
    /// </summary>
    public static void RestoreFrom(GameData copy)
    {
        AddAchieved(Own, copy);
        if (!Own.firstTimeLogin || !IsSavedHere(copy))
        {
            Hub.SetPurse(copy, (_, theirs) => Math.Max(0, theirs), "RESTORED");
            AddBought(copy);
            Own.ondayOfferPopUp = copy.ondayOfferPopUp;
            Own.TakenFromMap = copy.TakenFromMap; // The restored gold and keys include what these presents have brought.
        }

        Hub.SaveGameData();
    }

    /// <summary>Whether nothing is lost or won if the gold, keys and the like of one record replace those of the other.</summary>
    public static bool HaveSamePurse(GameData one, GameData other) => Amounts(one) == Amounts(other);

    /// <summary>Whether this machine was the last one to save the copy in the player's account.</summary>
    public static bool IsSavedHere(GameData copy) => copy.CopySavedBy == UtilityClass.DeviceId;

    /// <summary>
    /// Updates the account's copy before it is sent. Adds what the player has reached on this machine, such as completed levels, best times and achievements,
    /// and replaces gold, keys and the like by this machine's.
    /// </summary>
    /// <param name="isMutual">Whether to add to this machine's record, too, what the player has reached according to the copy.</param>
    public static void BringUpToDate(GameData copy, bool isMutual = true)
    {
        if (isMutual)
            AddAchieved(Own, copy);
        AddAchieved(copy, Own);
        copy.vipPurchase = Math.Max(copy.vipPurchase, Own.vipPurchase);
        copy.noAds |= Own.noAds;
        (copy.GoldCoinCount, copy.HintCount, copy.SkipCount, copy.VideoCount, copy.KeyCount, copy.TotalStarCount, copy.SpinCount) = (
            Own.GoldCoinCount, Own.HintCount, Own.SkipCount, Own.VideoCount, Own.KeyCount, Own.TotalStarCount, Own.SpinCount);
        (copy.SilverCoinCount, copy.SilverKeyCount, copy.PackTimer) = (Own.SilverCoinCount, Own.SilverKeyCount, Own.PackTimer);
        (copy.SubcriptionType2x, copy.SubcriptionType3x, copy.SubcriptionType4x) = (Own.SubcriptionType2x, Own.SubcriptionType3x, Own.SubcriptionType4x);
        copy.SubcriptionRewardedAdsTimeSpan.StartTime = Own.SubcriptionRewardedAdsTimeSpan.StartTime;
        copy.ondayOfferPopUp = Own.ondayOfferPopUp;
        copy.savepromocode = [.. Own.savepromocode];
        copy.TakenFromMap = [.. Own.TakenFromMap];
    }

    /// <summary>
    /// Adds the levels that one record has completed to another one. Of two results on a level, the one with more stars counts. The level at which the player
    /// goes on is only taken over in chapters that they haven't begun.
    /// </summary>
    /// <returns>Whether the record has changed.</returns>
    public static bool AddProgress(LevelData to, LevelData from)
    {
        bool hasChanged = false;
        foreach ((Chapter chapter, ChapterProgress ours, ChapterProgress theirs) in Chapter.All.Zip(to.Chapters, from.Chapters))
        {
            bool isNew = !ours.LevelCompleted.Contains(UtilityData.COMPLETED_STATE) && ours.CurrentLevel == chapter.First
                && ours.LevelState.ElementAtOrDefault(0) != UtilityData.CURRENTLY_PLAYING_STATE;
            if (isNew && theirs.CurrentLevel > chapter.First && theirs.CurrentLevel <= chapter.Last + 1)
                (ours.CurrentLevel, hasChanged) = (theirs.CurrentLevel, true);
            hasChanged |= Merge(ours.LevelCompleted, theirs.LevelCompleted, (own, other) => other == UtilityData.COMPLETED_STATE ? other : own);
            hasChanged |= Merge(ours.LevelState, theirs.LevelState, (own, other) =>
                other == UtilityData.COMPLETED_STATE && own is (UtilityData.UNLOCK_STATE or UtilityData.LOCK_STATE) ? other : own);
            hasChanged |= Merge(ours.LevelStars, theirs.LevelStars, Math.Max);
            hasChanged |= Merge(ours.HintRewardGiven, theirs.HintRewardGiven, (own, other) => own || other);
        }

        return hasChanged;
    }

    /// <summary>
    /// Adds to this machine's record what the player has bought according to the account's copy, apart from amounts: a game without ads, the VIP packs, the
    /// remaining time of a pass, and a day of multiplied rewards for ads.
    /// </summary>
    private static void AddBought(GameData copy)
    {
        Own.noAds |= copy.noAds;
        Own.vipPurchase = Math.Max(Own.vipPurchase, copy.vipPurchase == 1 ? 1 : 0);
        if (copy.PackTimer > Own.PackTimer)
            (Own.PackTimer, Own.PackType1, Own.IsFreeForNow) = (copy.PackTimer, true, true);
        if (Own is { SubcriptionType2x: false, SubcriptionType3x: false, SubcriptionType4x: false } && copy.SubcriptionRewardedAdsTimeSpan.StartTime is { } start)
        {
            (Own.SubcriptionType2x, Own.SubcriptionType3x, Own.SubcriptionType4x) = (copy.SubcriptionType2x, copy.SubcriptionType3x, copy.SubcriptionType4x);
            Own.SubcriptionRewardedAdsTimeSpan.StartTime = start; // If the day is over already, the next start of the game ends it.
        }
    }

    /// <summary>Whether a best time is valid, and better than another one, which may be missing.</summary>
    private static bool IsBetter(BestTimeCompletion? time, BestTimeCompletion? than) =>
        time is { initialCheck: true, bestTimeCompletion: > 0 } && (than is not { initialCheck: true } || time.bestTimeCompletion < than.bestTimeCompletion);

    /// <summary>
    /// Adds to one record what the player has reached according to another one: completed levels, also of small games, best times, achievements, rewards that
    /// are given only once, and what was bought for good.
    /// </summary>
    private static void AddAchieved(GameData to, GameData from)
    {
        Merge(to.levelCompleted, from.levelCompleted, (own, other) => other == UtilityData.COMPLETED_STATE ? other : own);
        Merge(to.bestTimeCompletions, from.bestTimeCompletions, (own, other) => IsBetter(other, own) ? other : own);
        Merge(to.achievementData.allAchievements, from.achievementData.allAchievements, (own, other) => own || other);
        to.LevelsCompleted.AddRange(from.LevelsCompleted.Except(to.LevelsCompleted).Where(IsLevel).ToArray());

        foreach (LevelCompletionData level in from.AllCompletedLevels.Where(level => IsLevel(level.LevelNo)))
        {
            LevelCompletionData? known = to.AllCompletedLevels.Find(entry => entry.LevelNo == level.LevelNo);
            if (known == null)
                to.AllCompletedLevels.Add(level);
            else
                known.LevelTime = Math.Min(known.LevelTime, level.LevelTime);
        }

        AddOwned(to, from);

        // Rewards that are given only once. Without this, they could be claimed again.
        to.PiggyBankFreeReward1 = string.Concat(to.PiggyBankFreeReward1.Select((drawer, i) => from.PiggyBankFreeReward1.ElementAtOrDefault(i) == '1' ? '1' : drawer));
        to.StartingWelcomeBonusClaimed |= from.StartingWelcomeBonusClaimed;
        if (!to.IsDifficultSelected)
        {
            (to.IsDifficultSelected, to.IsDifficultOfferUsed, to.DifficultBeginner, to.DifficultyExpert) =
                (from.IsDifficultSelected, from.IsDifficultOfferUsed, from.DifficultBeginner, from.DifficultyExpert);
        }

        (MiniGameLevelData own, MiniGameLevelData theirs) = (to.miniLevelData, from.miniLevelData);
        foreach ((int[] ours, int[] others) in (ReadOnlySpan<(int[], int[])>)
            [
                (own.screwGameCount, theirs.screwGameCount), (own.fruitsGameCount, theirs.fruitsGameCount), (own.hexaCount, theirs.hexaCount),
                (own.carCount, theirs.carCount), (own.eyesCount, theirs.eyesCount), (own.dotCount, theirs.dotCount),
                (own.bubbleShooterCount, theirs.bubbleShooterCount), (own.tileMatchNewData, theirs.tileMatchNewData),
                (own.tapToBlastCount, theirs.tapToBlastCount), (own.busTrafficCount, theirs.busTrafficCount),
                (own.floatsCount, theirs.floatsCount), (own.sistersFloatsCount, theirs.sistersFloatsCount), (own.sealsCount, theirs.sealsCount),
                (own.tubaPiecesCount, theirs.tubaPiecesCount),
            ])
        {
            Merge(ours, others, (mine, other) => other == 1 ? 1 : mine);
        }
    }

    /// <summary>
    /// Adds to one record what the player has bought for good according to another one: all that <see cref="DataManager.IsOwned"/> knows, except for the
    /// multipliers that last a day.
    /// </summary>
    private static void AddOwned(GameData to, GameData from)
    {
        to.LeastCoinPurchase |= from.LeastCoinPurchase;
        to.SilverCoinRewardx2 |= from.SilverCoinRewardx2;
        to.SilverCoinRewardx3 |= from.SilverCoinRewardx3;
        to.SilverCoinRewardx4 |= from.SilverCoinRewardx4;
        to.memoryGameData.EarnedCoins2X |= from.memoryGameData.EarnedCoins2X;
        to.memoryGameData.EarnedCoins3X |= from.memoryGameData.EarnedCoins3X;
        to.memoryGameData.EarnedCoins4X |= from.memoryGameData.EarnedCoins4X;
        to.GoldenPass = Either(to.GoldenPass, from.GoldenPass);
        to.WatchGoldCoinAds = Either(to.WatchGoldCoinAds, from.WatchGoldCoinAds);
        to.WatchHintAds = Either(to.WatchHintAds, from.WatchHintAds);
        to.WatchSkipAds = Either(to.WatchSkipAds, from.WatchSkipAds);
        to.WatchVideoAds = Either(to.WatchVideoAds, from.WatchVideoAds);

        static int Either(int own, int other) => own == 1 || other == 1 ? 1 : 0;
    }

    private static (int, int, int, int, int, int) Amounts(GameData game) =>
        (game.GoldCoinCount, game.HintCount, game.SkipCount, game.VideoCount, game.KeyCount, game.SpinCount);

    private static bool IsLevel(int number) => number >= 1 && number <= UtilityData.totalLevels;

    /// <summary>
    /// Replaces each element of <paramref name="own"/> by what <paramref name="choose"/> returns for it and the same element of <paramref name="others"/>.
    /// Stops at the end of the shorter list, since that of an older version of the game is shorter.
    /// </summary>
    /// <returns>Whether any element has changed.</returns>
    private static bool Merge<T>(T[] own, T[] others, Func<T, T, T> choose)
    {
        bool hasChanged = false;
        for (int i = 0; i < Math.Min(own.Length, others.Length); i++)
        {
            T before = own[i];
            own[i] = choose(before, others[i]);
            hasChanged |= !Equals(before, own[i]);
        }

        return hasChanged;
    }
}
