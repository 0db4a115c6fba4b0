using System.Runtime.CompilerServices;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Bringing the player's records together with the copy in their account, which may come from another machine. What was achieved on
/// either side stays; only the purse is one of the two. The copy comes over a network, so nothing in it is taken for granted.
/// </summary>
public sealed partial class DataManager
{
    /// <summary>The first time: the fuller purse counts.</summary>
    public void JoinAccount(GameData copy)
    {
        FillPurse(copy, Math.Max, "FROM_ACCOUNT");
        AddAchieved(gameData, copy);
        gameData.ondayOfferPopUp |= copy.ondayOfferPopUp;
        gameData.savepromocode = [.. gameData.savepromocode.Union(copy.savepromocode)];
        gameData.TakenFromMap = [.. gameData.TakenFromMap.Union(copy.TakenFromMap)];
        SaveGameData();
    }

    /// <summary>The player wishes the account's purse back.</summary>
    public void RestoreFrom(GameData copy)
    {
        FillPurse(copy, (_, theirs) => Math.Max(0, theirs), "RESTORED");
        AddAchieved(gameData, copy);
        gameData.noAds |= copy.noAds;
        gameData.vipPurchase = Math.Max(gameData.vipPurchase, copy.vipPurchase == 1 ? 1 : 0);
        gameData.ondayOfferPopUp = copy.ondayOfferPopUp;
        gameData.TakenFromMap = copy.TakenFromMap; // What it has brought is in that purse.
        SaveGameData();
    }

    /// <summary>Every later time: the copy follows this machine, and learns of its levels.</summary>
    /// <param name="isMutual">This machine learns of the copy's, too.</param>
    public void BringUpToDate(GameData copy, bool isMutual = true)
    {
        if (isMutual)
            AddAchieved(gameData, copy);
        AddAchieved(copy, gameData);
        copy.vipPurchase = Math.Max(copy.vipPurchase, gameData.vipPurchase);
        copy.noAds |= gameData.noAds;
        (copy.GoldCoinCount, copy.HintCount, copy.SkipCount, copy.VideoCount, copy.KeyCount, copy.TotalStarCount, copy.SpinCount) = (
            gameData.GoldCoinCount, gameData.HintCount, gameData.SkipCount, gameData.VideoCount, gameData.KeyCount, gameData.TotalStarCount, gameData.SpinCount);
        copy.ondayOfferPopUp = gameData.ondayOfferPopUp;
        copy.savepromocode = [.. gameData.savepromocode];
        copy.TakenFromMap = [.. gameData.TakenFromMap];
    }

    /// <summary>All chapters: what either record has completed is completed, with the better stars. Where the player is now, they stay.</summary>
    public static void AddProgress(LevelData to, LevelData from)
    {
        foreach ((Chapter chapter, ChapterProgress ours, ChapterProgress theirs) in Chapter.All.Zip(to.Chapters, from.Chapters))
        {
            bool isNew = !ours.LevelCompleted.Contains(UtilityData.COMPLETED_STATE) && ours.CurrentLevel == chapter.First
                && ours.LevelState.ElementAtOrDefault(0) != UtilityData.CURRENTLY_PLAYING_STATE;
            if (isNew && theirs.CurrentLevel > chapter.First && theirs.CurrentLevel <= chapter.Last + 1)
                ours.CurrentLevel = theirs.CurrentLevel;
            Each(ours.LevelCompleted, theirs.LevelCompleted, (own, other) => other == UtilityData.COMPLETED_STATE ? other : own);
            Each(ours.LevelState, theirs.LevelState, (own, other) =>
                other == UtilityData.COMPLETED_STATE && own is (UtilityData.UNLOCK_STATE or UtilityData.LOCK_STATE) ? other : own);
            Each(ours.LevelStars, theirs.LevelStars, Math.Max);
            Each(ours.HintRewardGiven, theirs.HintRewardGiven, (own, other) => own || other);
        }
    }

    private void FillPurse(GameData copy, Func<int, int, int> choose, string reason)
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

    private static void AddAchieved(GameData to, GameData from)
    {
        Each(to.levelCompleted, from.levelCompleted, (own, other) => other == UtilityData.COMPLETED_STATE ? other : own);
        Each(to.bestTimeCompletions, from.bestTimeCompletions, (own, other) =>
            other is { initialCheck: true, bestTimeCompletion: > 0 } && (own is not { initialCheck: true } || other.bestTimeCompletion < own.bestTimeCompletion) ? other : own);

        Each(to.achievementData.allAchievements, from.achievementData.allAchievements, (own, other) => own || other);
        to.LevelsCompleted.AddRange(from.LevelsCompleted.Except(to.LevelsCompleted).Where(IsLevel).ToArray());

        foreach (LevelCompletionData level in from.AllCompletedLevels.Where(level => IsLevel(level.LevelNo)))
        {
            LevelCompletionData? known = to.AllCompletedLevels.Find(entry => entry.LevelNo == level.LevelNo);
            if (known == null)
                to.AllCompletedLevels.Add(level);
            else
                known.LevelTime = Math.Min(known.LevelTime, level.LevelTime);
        }

        // A newcomer's presents come once.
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
            Each(ours, others, (mine, other) => other == 1 ? 1 : mine);
        }
    }

    private static bool IsLevel(int number) => number >= 1 && number <= UtilityData.totalLevels;

    /// <summary>As far as both go.</summary>
    private static void Each<T>(T[] own, T[] others, Func<T, T, T> choose)
    {
        for (int i = 0; i < Math.Min(own.Length, others.Length); i++)
            own[i] = choose(own[i], others[i]);
    }
}
