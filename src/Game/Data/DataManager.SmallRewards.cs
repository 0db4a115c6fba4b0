using Zeph;

namespace Korb_Mirel;

/// <summary>Small presents.</summary>
public sealed partial class DataManager
{
    public void PiggyBankFreeRewardCollect(int id)
    {
        switch (id)
        {
            case 1: gameData.HintCount += 1; break;
            case 2: gameData.HintCount += 2; break;
            case 3: gameData.SkipCount += 2; break;
            case 4: gameData.VideoCount += 1; break;
            case 5: gameData.HintCount += 1; gameData.SkipCount += 1; break;
            case 6: gameData.HintCount += 2; break;
        }

        gameData.PiggyBankFreeReward1 = UtilityClass.ChangeCharacterOfString(gameData.PiggyBankFreeReward1, id - 1, '1');
        SaveAndShow();
    }

    public void PiggyBankPaidRewardCollect(int id)
    {
        switch (id)
        {
            case 1: gameData.KeyCount += 24; break;
            case 2: gameData.SkipCount += 130; break;
            case 3: gameData.HintCount += 135; break;
            case 4: gameData.HintCount += 62; break;
            case 5: gameData.HintCount += 38; break;
            case 6: gameData.SkipCount += 38; break;
        }

        gameData.PiggyBankPaidReward1 = UtilityClass.ChangeCharacterOfString(gameData.PiggyBankPaidReward1, id - 1, '1');
        SaveAndShow();
    }

    /// <summary>A spin pack holds two; what was left of the last one is gone.</summary>
    public void PurchaseSpin()
    {
        gameData.SpinCount = 2;
        SaveAndShow();
    }

    public void OnSpinCompleted()
    {
        gameData.SpinCount--;
        SaveGameData();
    }

    /// <summary>An advert was watched to pay for skipping something.</summary>
    /// <param name="index">A puzzle, a mini-game, a close-up or a search.</param>
    public void OnWatchAdNeedSkipCount(int index)
    {
        gameData.GoldCoinCount += UtilityData.GoldCoinAdValue;
        SaveAndShow();
        UtilityData.WatchAdTimesCount--;
        OnNeedSkipAdWatched?.Invoke(index);
    }
}
