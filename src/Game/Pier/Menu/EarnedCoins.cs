using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The tickets on the page of small games: buttons that each open a game at once. Downloaded games have none. If a game's play time or lives are used up, a
/// ticket offers more of them instead.
/// </summary>
public sealed partial class EarnedCoins : Component
{
    public LoadingPage? loadingPage;
    public Button? EarnedCoinsBtn1, EarnedCoinsBtn2, EarnedCoinsBtn3, EarnedCoinsBtn4, EarnedCoinsBtn5, EarnedCoinsBtn6;
    public Button? EarnedCoinsBtn8, EarnedCoinsBtn9, EarnedCoinsBtn10, EarnedCoinsBtn11, EarnedCoinsBtn12;
    public Node? LifePopUpPurchase, TimerPopUpPurchase, StorePageObj; // The first two sell lives and play time. The menu lacks them at present.
    public List<Label> LifeTexts = []; // Show how many lives are left.
    public List<Picture> imgSubcriptionIcons = []; // Show by how much the player's rewards are multiplied.
    public List<Art> allSpritesXp = []; // Pictures for them: two, three and four times.

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    public void UiUpdate()
    {
        HideIf(EarnedCoinsBtn2, Data.EarnCoinsP2OnceCompleted);
        HideIf(EarnedCoinsBtn3, Data.EarnCoinsP3OnceCompleted);
        HideIf(EarnedCoinsBtn4, Data.EarnCoinsP4OnceCompleted);
        foreach (Label label in LifeTexts)
            label.Text = $"{Data.lifeLeftBallShooterGame.lifeleft}";
        foreach (Picture icon in imgSubcriptionIcons)
            icon.Art = allSpritesXp.ElementAtOrDefault(EarnCoinManager.Multiplier - 2);
    }

    protected override void Enabled()
    {
        Hub.OnUIUpdate += UiUpdate;
        Hub.timerPuchaseBtn += OnTimerPurchased;
        Hub.lifeLeftPuchaseBtn += OnLifePurchased;
        UiUpdate();
    }

    protected override void Started()
    {
        Button?[] buttons =
        [
            null, EarnedCoinsBtn1, EarnedCoinsBtn2, EarnedCoinsBtn3, EarnedCoinsBtn4, EarnedCoinsBtn5, EarnedCoinsBtn6, null, EarnedCoinsBtn8, EarnedCoinsBtn9,
            EarnedCoinsBtn10, EarnedCoinsBtn11, EarnedCoinsBtn12,
        ];
        for (int number = 1; number < buttons.Length; number++)
        {
            int game = number;
            buttons[number]?.OnClick.Add(() => Load(game));
        }

        loadingPage ??= Scenes.Find<LoadingPage>(Node);
    }

    protected override void Disabled()
    {
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UiUpdate;
        Hub.timerPuchaseBtn -= OnTimerPurchased;
        Hub.lifeLeftPuchaseBtn -= OnLifePurchased;
    }

    private static void HideIf(Button? ticket, bool isCompleted)
    {
        if (isCompleted)
            ticket?.Node.Hide();
    }

    /// <summary>Opens a game, or the offer of more lives or play time if none are left. If the menu has no such offer, the game opens all the same.</summary>
    /// <param name="number">See <see cref="SmallGame.Number"/>.</param>
    internal void Load(int number)
    {
        bool needsLives = number is 2 or 3 or 4;
        bool hasSome = needsLives ? Data.lifeLeftBallShooterGame.lifeleft > 0 : Data.easyMemoryGameTimeData.timeDuration > 0;
        UtilityData.dailyPuzzleState = number;
        if (!hasSome && (needsLives ? LifePopUpPurchase : TimerPopUpPurchase) is { } offer)
        {
            offer.Show();
            return;
        }

        StorePageObj?.Hide();
        SmallGame.Of(number).OpenByTicket(loadingPage!);
    }

    private void OnTimerPurchased()
    {
        TimerPopUpPurchase?.Hide();
        Hub.InvokeUIUpdate();
    }

    private void OnLifePurchased()
    {
        LifePopUpPurchase?.Hide();
        OnTimerPurchased();
    }
}
