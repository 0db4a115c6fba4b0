using Engine;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Korb_Mirel;

/// <summary>Numbers and prices on the dialogs.</summary>
public sealed partial class PopUpPage
{
    public Label? LevelUnlockNumberText, LevelUnlockKeyText, LevelUnlockKeyText_2;
    public Label? RefillPopUpText;
    public Toggle? dontShowAgainForConfirmationHint;

    public Label? walkThroughText, LevelHintText, puzzleSkipText, puzzleVideoText, puzzlehintText, solvingSkipText;

    public void UiUpdate()
    {
        GameData data = Hub.gameData;
        int number = UtilityClass.GetCurrentLevelNumberFromCategory(data.CurrentLevelCategory, data.currentLevelForPurchase);
        int size = UtilityClass.GetTotalNoOfLevels(data.CurrentLevelCategory, Hub.levelData);
        LevelUnlockNumberText?.Text = $"{number}";
        SetLevelUnlockKeyText($"{UtilityClass.GetLevelUnlockKeyCountValue(number, size)}");
        SetRefillPopUpText();
        UpdateToggleState();
        ShowPrices(Hub.GetTotalLevelsCompletedOnyEscapeGame());
    }

    public void UpdateToggleState() => dontShowAgainForConfirmationHint?.SetQuietly(!Hub.gameData.NeedHintConfirmation);

    public void SetLevelUnlockKeyText(string keys)
    {
        LevelUnlockKeyText?.Text = keys;
        LevelUnlockKeyText_2?.Text = keys;
    }

    public void SetPuzzleSkipText(string price) => puzzleSkipText?.Text = price;

    public void SetSolvingSkipText(string price) => solvingSkipText?.Text = price;

    /// <summary>What there is too little of: the purse that was asked for last.</summary>
    public void SetRefillPopUpText()
    {
        string? key = UtilityData.StorePageID switch
        {
            StorePageID.Coin => "Quor_C_B166",
            StorePageID.Key => "Quor_C_B167",
            StorePageID.Hint => "Quor_C_PopUp_Hint",
            StorePageID.Skip => "Quor_C_PopUp_Skip",
            StorePageID.Video => "Quor_C_PopUp_Video",
            _ => null,
        };
        if (key != null)
            RefillPopUpText?.Key = key;
    }

    /// <summary>Helps get dearer with the levels that were completed; the level charges the same.</summary>
    private void ShowPrices(int completed)
    {
        bool isDouble = completed > UtilityData.DoubleTheCoinDeductAfterLevels, isFourfold = completed > UtilityData.QuadrupleTheCoinDeductAfterLevels;
        int times = isFourfold ? UtilityData.FOUR : isDouble ? UtilityData.TWO : 1;
        walkThroughText?.Text = $"{Price.LEVEL_VIDEO_GOLD_COIN_COUNT * times}";
        puzzleSkipText?.Text = $"{Price.LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT * times}";
        puzzleVideoText?.Text = $"{Price.LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT * times}";
        solvingSkipText?.Text = $"{Price.LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT * times}";
        puzzlehintText?.Text = $"{Price.LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT * (isFourfold ? UtilityData.TWO : 1)}";
        LevelHintText?.Text = $"{Price.LEVEL_HINT_GOLD_COIN_COUNT}";
    }
}
