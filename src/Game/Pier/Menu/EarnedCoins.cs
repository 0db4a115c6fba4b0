using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Straight in: a ticket for each of the games that come along. What limits a game by time or lives is told here.</summary>
public sealed partial class EarnedCoins : Component
{
    public LoadingPage? loadingPage;
    public Button? EarnedCoinsBtn1, EarnedCoinsBtn2, EarnedCoinsBtn3, EarnedCoinsBtn4, EarnedCoinsBtn5, EarnedCoinsBtn6;
    public Button? EarnedCoinsBtn8, EarnedCoinsBtn9, EarnedCoinsBtn10, EarnedCoinsBtn11, EarnedCoinsBtn12;
    public Node? LifePopUpPurchase, TimerPopUpPurchase, StorePageObj;
    public List<Label> LifeTexts = [];
    public List<Picture> imgSubcriptionIcons = [];
    public List<Art> allSpritesXp = []; // For stars that count two, three, four times.

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    public void LoadScene4() => Load(4);

    public void LoadScene6() => Load(6);

    public void LoadScene8() => Load(8);

    public void LoadScene9() => Load(9);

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

    private static void HideIf(Button? ticket, bool isUsedUp)
    {
        if (isUsedUp)
            ticket?.Node.Hide();
    }

    /// <summary>Without time or lives, more of them are offered. Where none are sold, nobody is kept out.</summary>
    private void Load(int number)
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
