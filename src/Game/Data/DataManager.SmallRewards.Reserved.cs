using Zeph;

namespace Korb_Mirel;

/// <summary>Small presents. The shop, still to come, gives them by these names.</summary>
public sealed partial class DataManager
{
    private const string Present = "piggy bank";

    public void PiggyBankFreeRewardCollect(int id)
    {
        switch (id)
        {
            case 1: Change(ref gameData.HintCount, 1, Present); break;
            case 2: Change(ref gameData.HintCount, 2, Present); break;
            case 3: Change(ref gameData.SkipCount, 2, Present); break;
            case 4: Change(ref gameData.VideoCount, 1, Present); break;
            case 5: Change(ref gameData.HintCount, 1, Present); Change(ref gameData.SkipCount, 1, Present); break;
            case 6: Change(ref gameData.HintCount, 2, Present); break;
        }

        gameData.PiggyBankFreeReward1 = UtilityClass.ChangeCharacterOfString(gameData.PiggyBankFreeReward1, id - 1, '1');
        SaveAndShow();
    }

    public void PiggyBankPaidRewardCollect(int id)
    {
        switch (id)
        {
            case 1: Change(ref gameData.KeyCount, 24, Present); break;
            case 2: Change(ref gameData.SkipCount, 130, Present); break;
            case 3: Change(ref gameData.HintCount, 135, Present); break;
            case 4: Change(ref gameData.HintCount, 62, Present); break;
            case 5: Change(ref gameData.HintCount, 38, Present); break;
            case 6: Change(ref gameData.SkipCount, 38, Present); break;
        }

        gameData.PiggyBankPaidReward1 = UtilityClass.ChangeCharacterOfString(gameData.PiggyBankPaidReward1, id - 1, '1');
        SaveAndShow();
    }

    /// <summary>A spin pack holds two; what was left of the last one is gone.</summary>
    public void PurchaseSpin()
    {
        Change(ref gameData.SpinCount, 2 - gameData.SpinCount, "spin pack");
        SaveAndShow();
    }

    public void OnSpinCompleted()
    {
        Change(ref gameData.SpinCount, -1, "turned");
        SaveGameData();
    }
}
