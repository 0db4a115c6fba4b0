using Engine;
using Quor_Common;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Korb_Mirel;

// Numbers and prices that the dialogs show.
public sealed partial class PopUpPage
{
    /// <summary>On each dialog that unlocks a level, the number that this level has on the map.</summary>
    public List<Label> LevelUnlockNumberText = [];

    public Label? LevelUnlockKeyText, LevelUnlockKeyText_2, LevelPriceText;
    public Label? RefillPopUpText;

    /// <summary>
    /// On the dialog that says what the player has too little of, the button to the store's exchange. Hidden if they have too little of all that can be
    /// exchanged for it.
    /// </summary>
    public Node? ExchangeButton;

    public Toggle? dontShowAgainForConfirmationHint;

    public Label? walkThroughText, LevelHintText, puzzleSkipText, puzzleVideoText, puzzlehintText, solvingSkipText; // Labels for the prices of helps in a level.
    public Label? miniGameHintText, miniGameSkipText, hiddenGameHintText, hiddenGameSkipText, levelSkipText;

    /// <summary>Updates all numbers and prices on the dialogs.</summary>
    public void UiUpdate()
    {
        GameData data = Hub.gameData;
        int number = UtilityClass.GetCurrentLevelNumberFromCategory(data.CurrentLevelCategory, data.currentLevelForPurchase);
        int size = UtilityClass.GetTotalNoOfLevels(data.CurrentLevelCategory, Hub.levelData);
        foreach (Label label in LevelUnlockNumberText)
            label.Text = ChapterInfo.LevelName(data.currentLevelForPurchase);
        SetLevelUnlockKeyText($"{UtilityClass.GetLevelUnlockKeyCountValue(number, size)}");
        LevelPriceText?.Text = $"{DataManager.LevelPrice}";
        SetRefillPopUpText();
        UpdateToggleState();
        ShowPrices();
        DescribeHint();
    }

    public void UpdateToggleState()
    {
        dontShowAgainForConfirmationHint?.SetQuietly(!Hub.gameData.NeedHintConfirmation);
        // While hints are free, the switch is hidden: it would also turn off the questions before paid ones.
        dontShowAgainForConfirmationHint?.Node.Parent?.IsOn = !Hub.gameData.IsFreeForNow;
    }

    public void SetLevelUnlockKeyText(string keys)
    {
        LevelUnlockKeyText?.Text = keys;
        LevelUnlockKeyText_2?.Text = keys;
    }

    /// <summary>
    /// Writes what the player has too little of, such as keys, on the dialog that leads them to the store. <see cref="UtilityData.StorePageID"/> says what that
    /// is.
    /// </summary>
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
        ExchangeButton?.IsOn = UtilityData.StorePageID switch
        {
            StorePageID.Coin => CanExchangeFor(Currency.Gold),
            StorePageID.Key => CanExchangeFor(Currency.Key),
            _ => false,
        };
    }

    /// <summary>Whether the player has enough of anything that the store's exchange takes for this kind of money.</summary>
    private bool CanExchangeFor(Currency money) => Node.Scene!.FindAll<ExchangeRow>().Any(rate => rate.Get == money && rate.IsAffordable);

    /// <summary>Writes on the dialog for a level's hint whether that shows the next step, or tells the whole solution of a lock or puzzle.</summary>
    private void DescribeHint()
    {
        bool tellsSolution = Scenes.Find<BaseHintManager>(Node) is { TellsSolution: true };
        ConfirmationHintPanel?.Child("Text")?.Get<Label>()?.Key = tellsSolution ? "Walkthrough_Text" : "Hint_Text";
    }

    /// <summary>Writes on each dialog for a help what that costs.</summary>
    private void ShowPrices()
    {
        QuorGameManager? helps = Scenes.Find<MainContainerLevelManager>(Node)?.GameManager;
        Show(LevelHintText, DeductGoldCoinCountID.LEVEL_HINT);
        Show(walkThroughText, DeductGoldCoinCountID.LEVEL_VIDEO);
        Show(puzzlehintText, DeductGoldCoinCountID.PUZZLE_HINT);
        Show(puzzleSkipText, DeductGoldCoinCountID.PUZZLE_SKIP);
        Show(puzzleVideoText, DeductGoldCoinCountID.PUZZLE_VIDEO);
        ShowPrice(solvingSkipText, helps?.ShowSolvingSkipCoinValue() ?? 0); // Free after the paid hint.
        Show(miniGameHintText, DeductGoldCoinCountID.MINI_GAME_HINT);
        Show(miniGameSkipText, DeductGoldCoinCountID.MINI_GAME_SKIP);
        Show(hiddenGameHintText, DeductGoldCoinCountID.HIDDEN_GAME_HINT);
        Show(hiddenGameSkipText, DeductGoldCoinCountID.HIDDEN_GAME_SKIP);
        ShowPrice(levelSkipText, helps?.ShowLevelSkipCoinValue() ?? 0); // Paid in skips, all others in gold. Free if only the level's ending is left.

        static void Show(Label? label, DeductGoldCoinCountID help) => ShowPrice(label, Price.GoldPrice(Hub.GetTotalLevelsCompletedOnyEscapeGame(), help));
    }

    /// <summary>Writes a price on a label. If it is 0, or the player has a pass for free help, shows that the help is free.</summary>
    private static void ShowPrice(Label? label, int price)
    {
        bool isFree = price == 0 || Hub.gameData.IsFreeForNow;
        label?.Text = $"{(isFree ? 0 : price)}";
        ValueCountButton.ShowFreeOrPrice(label, isFree);
    }
}
