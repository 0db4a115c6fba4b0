using Engine;
using Korb_Mirel;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

/// <summary>
/// Sells the helps of a level: hints, skips, more moves, and walkthroughs, which are pages that show how the level or a puzzle is solved.
/// <see cref="PaidHelp.Confirmation"/> says for which of them a dialog asks first. The player pays exactly the price that buttons and dialogs show; during a
/// pass, a time in which helps are free, nothing.
/// </summary>
public sealed partial class QuorGameManager : Component
{
    private PaidHelp? _confirming; // The help that the open dialog asks about.
    private PaidHelp? _delayed; // The help that is sold when the last moves in its puzzle are over, unless they solve that.

    public QuorDataManager QuorDataManager = null!;

    /// <summary>
    /// The game around the level, with its pages and dialogs. Null if the level is tried out alone: then <see cref="QuorSettingsPage"/>,
    /// <see cref="QuorStorePage"/> and <see cref="PopUpPage"/> are used, which are simpler.
    /// </summary>
    public BaseGameManager? BaseGameManager;

    public QuorSettingsPage? QuorSettingsPage;
    public QuorStorePage? QuorStorePage;
    public QuorPopUpPage? PopUpPage;

    // Ids of the puzzle, lock, mini-game and hidden-object game for which the player has asked for help last.
    public int _playingPuzzleID;
    public int _playingSolvingID;
    public int _playingMiniGameID;
    public int _playingHiddenGameID;
    public Art? _playingMiniGameBuyObjectSprite;

    /// <summary>
    /// Whether the puzzle, lock, mini-game or hidden-object game with this id is finished, or, for the level's hint, the lock or puzzle that it is about. No
    /// help may be sold for it then. Set by <see cref="MainContainerLevelManager"/>.
    /// </summary>
    internal Func<HelpedPart, int, bool> IsOver { get; set; } = static (_, _) => false;

    /// <summary>
    /// Calls the action when the player's last moves are over in the puzzle, lock or mini-game with this id, or, for the level's hint, in the one that it is
    /// about. Returns false, without a call, if nothing is moving there. Set by <see cref="MainContainerLevelManager"/>.
    /// </summary>
    internal Func<HelpedPart, int, Action, bool> CallWhenStill { get; set; } = static (_, _, _) => false;

    /// <summary>
    /// Whether the skip of the lock with this id costs nothing, because the player has been told how to open that lock. Set by
    /// <see cref="MainContainerLevelManager"/>.
    /// </summary>
    internal Func<int, bool> IsSkipIncluded { get; set; } = static _ => false;

    /// <summary>The helps that were paid for in this chapter.</summary>
    private QuorGameData Data => QuorDataManager.QuorGameData;

    /// <summary>Whether a pass is running: a time, bought or given, in which helps are free.</summary>
    private bool IsFree => QuorDataManager.GetIsFreeForNow();

    private static bool UseOnlyCoins => Price.UseOnlyCoins;

    /// <summary>
    /// Finds the menu, the store and the dialogs in the scene, and subscribes to <see cref="QuorDataManager"/>, which must be set before. Called by
    /// <see cref="MainContainerLevelManager"/>.
    /// </summary>
    public void InitiateGameManager()
    {
        BaseGameManager = Scenes.Find<BaseGameManager>(Node);
        QuorSettingsPage ??= Scenes.Find<QuorSettingsPage>(Node);
        QuorStorePage ??= Scenes.Find<QuorStorePage>(Node);
        PopUpPage ??= Scenes.Find<QuorPopUpPage>(Node);
        QuorDataManager.OnUIUpdate += UpdateUI;
        QuorDataManager.OnHintCountUsed += UsedHintCount;
        QuorDataManager.OnVideoCountUsed += UsedVideoCount;
        QuorDataManager.OnSkipCountUsed += UsedSkipCount;
        QuorDataManager.UpdateSaveData();
    }

    protected override void Started()
    {
        UpdateUI();
        if (QuorDataManager.BaseDataManager is { } hub)
            Subscribe(hub, true);
    }

    protected override void Destroyed()
    {
        QuorDataManager.OnUIUpdate -= UpdateUI;
        QuorDataManager.OnHintCountUsed -= UsedHintCount;
        QuorDataManager.OnVideoCountUsed -= UsedVideoCount;
        QuorDataManager.OnSkipCountUsed -= UsedSkipCount;
        if (QuorDataManager.BaseDataManager is { } hub)
            Subscribe(hub, false);
    }

    /// <summary>Handles the player's request for a help: gives it, asks in a dialog, sells it, or tells that the player has too little.</summary>
    /// <param name="id">Id of the puzzle, lock, mini-game or hidden-object game; 0 if the help is for the level itself.</param>
    private void Request(PaidHelp help, int id)
    {
        if (SaveManager.HasEnded)
            return;
        SetCurrentID(help.Part, id);
        _confirming = _delayed = null;
        _afterFreeHour = null;
        int cost = CostOf(help, id);
        if (cost == 0)
            RequestFree(help, id);
        else if (!IsOver(help.Part, id))
            RequestPaid(help, id);
    }

    private void RequestFree(PaidHelp help, int id)
    {
        bool asksAlsoIfFree = help.Confirmation == ConfirmationMode.Always || (TellsSolution(help) && NeedsConfirmation(help));
        if (help.PaidQuestion is { } question)
            ShowPopUp(question.Gold, question.Counter);
        else if (asksAlsoIfFree && !IsPaid(help, id))
            AskToConfirm(help);
        else
            Give(help);
    }

    private void RequestPaid(PaidHelp help, int id)
    {
        if (Balance(help) <= 0 || OffersFreeHourFor(help))
            OfferFreeHourOrStore(help, id);
        else if (NeedsConfirmation(help))
            AskToConfirm(help);
        else
            Buy(help);
    }

    /// <summary>Opens the dialog that offers a help. If the player says yes, <see cref="Confirm"/> is called.</summary>
    private void AskToConfirm(PaidHelp help)
    {
        ShowPopUp(help.GoldQuestion, help.CounterQuestion);
        _confirming = help;
    }

    /// <summary>Whether the level's next hint is paid for at once when the player asks for it, because the game doesn't ask before.</summary>
    internal bool SellsHintsUnasked => CostOf(PaidHelp.LevelHint, 0) > 0 && !NeedsConfirmation(PaidHelp.LevelHint);

    private bool NeedsConfirmation(PaidHelp help) => help.Confirmation switch
    {
        ConfirmationMode.Never => false,
        ConfirmationMode.UnlessSwitchedOff => QuorDataManager.GetNeedHintConfirmation(),
        _ => true,
    };

    /// <summary>Whether a help tells the whole solution of a puzzle. The level's hint does so in a close-up with a lock or puzzle.</summary>
    private bool TellsSolution(PaidHelp help) =>
        help.TellsSolution || (help == PaidHelp.LevelHint && Scenes.Find<BaseHintManager>(Node) is { TellsSolution: true });

    /// <summary>Sells the help that the player has confirmed, or gives it if it is free now. A second yes to the same dialog does nothing.</summary>
    private void Confirm(PaidHelp help)
    {
        if (_confirming != help || SaveManager.HasEnded)
            return;
        _confirming = null;
        if (IsFree || IsIncluded(help, CurrentID(help.Part)))
            Give(help);
        else
            Buy(help);
    }

    private void Buy(PaidHelp help)
    {
        int id = CurrentID(help.Part);
        if (SaveManager.HasEnded || IsOver(help.Part, id) || IsPaid(help, id))
            return;
        if (CallWhenStill(help.Part, id, () => BuyDelayed(help)))
        {
            _delayed = help;
            return;
        }

        if (!CanPay(help, id))
        {
            if (!UseOnlyCoins && help.MissingSkips is { } missing && BaseGameManager != null)
                ShowMissingSkips(missing.Skip, missing.Dialog);
            else
                OfferFreeHourOrStore(help, id);
            return;
        }

        if (help.PaidFlags != null)
            QuorDataManager.MarkPaid(help.PaidFlags(Data), id);
        Give(help); // Before the payment: if the game is killed in between, the player has got the help for free.
        _ = UseOnlyCoins ? QuorDataManager.DeductGoldCoinCount(help.GoldPriceID) : help.PayFromCounter(QuorDataManager);
        if (help.CountsAsSpent)
            OnCoinUsed(Price.BaseGoldPrice(help.GoldPriceID)); // The usual price, whatever was really paid.
        if (help.CountsAsHintWhenPaid)
            OnHintUsed();

        GameData game = DataManager.Instance.gameData;
        int level = UtilityClass.GetCurrentLevelNumberFromCategory(game.CurrentLevelCategory, game.CurrentLevel);
        help.ReportPaid?.Invoke((int)game.CurrentLevelCategory, level, id);
        if (UseOnlyCoins)
            help.ReportPaidInGold?.Invoke(game.CurrentLevel, id);
    }

    private void BuyDelayed(PaidHelp help)
    {
        if (_delayed != help)
            return;
        _delayed = null;
        Buy(help);
    }

    private void Give(PaidHelp help)
    {
        help.Give(this, CurrentID(help.Part));
        if (help.CountsAsHint)
            OnHintUsed();
    }

    internal bool IsPaid(PaidHelp help, int id) => help.PaidFlags != null && QuorDataManager.IsPaid(help.PaidFlags(Data), id);

    private bool IsIncluded(PaidHelp help, int id) => help == PaidHelp.SolvingSkip && IsSkipIncluded(id);

    internal bool CanPay(PaidHelp help, int id) => Balance(help) >= CostOf(help, id);

    /// <summary>How much the player has of what the help is paid for with: gold, hints, skips or walkthroughs.</summary>
    internal int Balance(PaidHelp help) => (UseOnlyCoins ? StorePageID.Coin : help.Counter) switch
    {
        StorePageID.Hint => QuorDataManager.GetHintCount(),
        StorePageID.Skip => QuorDataManager.GetSkipCount(),
        StorePageID.Video => QuorDataManager.GetVideoCount(),
        _ => QuorDataManager.GetGoldCoinCount(),
    };

    private void ShowPopUp(PopUpPageID gold, PopPageID counter)
    {
        if (UseOnlyCoins)
            ShowPopUp(gold);
        else
            ShowPopUp(counter);
    }

    private int CurrentID(HelpedPart part) => part switch
    {
        HelpedPart.Puzzle => _playingPuzzleID,
        HelpedPart.Solving => _playingSolvingID,
        HelpedPart.MiniGame => _playingMiniGameID,
        HelpedPart.HiddenGame => _playingHiddenGameID,
        _ => 0, // The level itself needs no id.
    };

    private void SetCurrentID(HelpedPart part, int id)
    {
        switch (part)
        {
            case HelpedPart.Puzzle:
                _playingPuzzleID = id;
                break;
            case HelpedPart.Solving:
                _playingSolvingID = id;
                break;
            case HelpedPart.MiniGame:
                _playingMiniGameID = id;
                break;
            case HelpedPart.HiddenGame:
                _playingHiddenGameID = id;
                break;
        }
    }
}
