using Engine;
using Quor_Common;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The manager in the overlay of every small game. It pays the rewards of these games, which are stars, opens the panels that a game asks for,
/// and leads back to the menu.
/// </summary>
public sealed partial class EarnCoinManager : BaseEarnCoinManager
{
    public Label? GoldText, GoldCoinText; // GoldText shows silver coins, despite its name.
    public Button? Home, collect, ResetBtn, OutOfMovesBtn, RestartBtn;
    public Node? NotEnoughGold; // Message that a walkthrough costs more gold than the player has.
    public Label? NotEnoughGoldText;
    public AudioManager? audioManager; // 0: a win, or stars that are paid while the game goes on.

    private int _filmPayment; // Gold that was taken for the walkthrough that opens next.
    private (string Link, int Price) _film; // The walkthrough that was opened last, and the gold that was taken for it.

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    /// <summary>Number of the present small game, as in the name of its scene.</summary>
    private static int Game => UtilityData.dailyPuzzleState;

    public override void InitialzeManager()
    {
        Bind(FinishAndGoHome, Home);
        Bind(OpenHomePage, lifePurchaseHomeBtn, timerPurchaseHomeBtn);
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
        GoldText?.Node.Parent?.IsOn = Data.SilverCoinCount > 0;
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

    /// <summary>
    /// Called when this computer couldn't open a link after all. If it was that of a walkthrough, the player gets the walkthrough's price back.
    /// </summary>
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

    /// <summary>Lets these buttons call an action. Buttons that the scene lacks are null.</summary>
    private static void Bind(Action action, params Button?[] buttons)
    {
        foreach (Button? button in buttons)
            button?.OnClick.Add(action);
    }
}
