using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Lies over every small game. What is won here are stars. Here: how it begins and shows what the player owns; the rewards, the panels,
/// the time and lives, and the ways home have files of their own.
/// </summary>
public sealed partial class EarnCoinManager : BaseEarnCoinManager
{
    public Label? GoldText, GoldCoinText; // Silver coins, gold coins.
    public Button? Home, collect, ResetBtn, OutOfMovesBtn, RestartBtn;
    public Node? NotEnoughGold; // Says that a film costs more than there is.
    public Label? NotEnoughGoldText;
    public AudioManager? audioManager; // Its first sound is that of every win.

    private int _filmPayment; // For a film, which is shown next.
    private (string Link, int Price) _film;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>The game that is played.</summary>
    private static int Game => UtilityData.dailyPuzzleState;

    public override void InitialzeManager()
    {
        Bind(OpenHomePage, Home, lifePurchaseHomeBtn, timerPurchaseHomeBtn);
        Bind(CollectValue, collect);
        Bind(ResetPuzzle, ResetBtn, OutOfMovesBtn, RestartBtn);
        Bind(LifePurchase, lifePurchaseBtn);
        Bind(LifePurchase1, lifePurchase1Btn);
        Bind(LifePurchase2, lifePurchase2Btn);
        Bind(TimerPurchase, timerPurchaseBtn);
        Bind(TimerPurchase1, timerPurchase1Btn);
        Bind(TimerPurchase2, timerPurchase2Btn);
    }

    public override void UpdateUi()
    {
        GoldText?.Text = $"{Data.SilverCoinCount}";
        GoldCoinText?.Text = $"{Data.GoldCoinCount}";
        UiUpdate();
    }

    public override bool reduceCoinCount(int coinValue, int PuzzleID)
    {
        if (Data.GoldCoinCount < coinValue)
        {
            NotEnoughGoldText?.Text = LocalizationManager.Localize("Stall_TooLittle", coinValue);
            NotEnoughGold?.Hide();
            NotEnoughGold?.Show();
            return false;
        }

        Hub.AddGoldCoinCount(-coinValue, 0, $"mini-game {Game}");
        _filmPayment = coinValue;
        return true;
    }

    public override void AddStar(int star) => Hub.AddStarEarnedCoinCount(star, 0, $"mini-game {Game}");

    public override void LoadLink(string link)
    {
        _film = (link, _filmPayment);
        _filmPayment = 0;
        if (!App.OpenLink(link))
            RefundFilm();
    }

    protected override void Enabled()
    {
        Hub.OnUIUpdate += UpdateUi;
        Hub.timerPuchaseBtn += OnTimerPurchaseCompleted;
        Hub.lifeLeftPuchaseBtn += OnLifeLeftPurchaseCompleted;
        Shop.closeConnecting += ClosePanel;
        App.LinkFailed += RefundFilm;
        UpdateUi();
    }

    protected override void Started() => ShowPlayTime();

    protected override void Disabled()
    {
        Shop.closeConnecting -= ClosePanel;
        App.LinkFailed -= RefundFilm;
        if (!Hub.Exists())
            return;
        Hub.OnUIUpdate -= UpdateUi;
        Hub.timerPuchaseBtn -= OnTimerPurchaseCompleted;
        Hub.lifeLeftPuchaseBtn -= OnLifeLeftPurchaseCompleted;
    }

    /// <summary>Nobody pays for a film that this computer can't show.</summary>
    private void RefundFilm(Uri link)
    {
        if (link.OriginalString == _film.Link)
            RefundFilm();
    }

    private void RefundFilm()
    {
        if (_film.Price == 0)
            return;
        Hub.AddGoldCoinCount(_film.Price, 0, $"mini-game {Game}");
        _film.Price = 0;
    }

    private static void Bind(Action action, params Button?[] buttons)
    {
        foreach (Button? button in buttons)
            button?.OnClick.Add(action);
    }
}
