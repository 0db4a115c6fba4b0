using Engine;
using Korb_Mirel;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

/// <summary>
/// Where a level's helps are asked for, paid and given. A help goes this way: free or paid before, it is given at once; else the player is
/// asked, pays exactly what the question said, once, and gets it. While help is free, a skip is asked for all the same: nobody loses a puzzle by curiosity. Who offers and who receives them is told in QuorGameManager.Helps.cs.
/// </summary>
public sealed partial class QuorGameManager : Component
{
    private PaidHelp? _asked; // What the open question is about.
    private (PaidHelp Help, int Id)? _wished; // Too dear a moment ago; it comes with the first hour of free help.
    private readonly HashSet<(PaidHelp Help, int Id)> _counted = []; // Pages can be read again for nothing, and mustn't bring coins back each time.

    public QuorDataManager QuorDataManager = null!;

    /// <summary>The pages of the game around the level. Without it, the level's own pages do.</summary>
    public BaseGameManager? BaseGameManager;

    public QuorSettingsPage? QuorSettingsPage;
    public QuorStorePage? QuorStorePage;
    public QuorPopUpPage? PopUpPage;

    // What the last help was for.
    public int _playingPuzzleID;
    public int _playingSolvingID;
    public int _playingMiniGameID;
    public int _playingHiddenGameID;
    public Art? _playingMiniGameBuyObjectSprite;

    /// <summary>Whether something needs no help any more. The level's container knows.</summary>
    internal Func<HelpedPart, int, bool> IsOver { get; set; } = static (_, _) => false;

    /// <summary>What was paid for.</summary>
    private QuorGameData Data => QuorDataManager.QuorGameData;

    /// <summary>A pass is running.</summary>
    private bool IsFree => QuorDataManager.GetIsFreeForNow();

    private static bool UseOnlyCoins => Price.UseOnlyCoins;

    /// <summary>Called by the level's container, once the purse is there.</summary>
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
            Follow(hub, true);
    }

    protected override void Destroyed()
    {
        QuorDataManager.OnUIUpdate -= UpdateUI;
        QuorDataManager.OnHintCountUsed -= UsedHintCount;
        QuorDataManager.OnVideoCountUsed -= UsedVideoCount;
        QuorDataManager.OnSkipCountUsed -= UsedSkipCount;
        if (QuorDataManager.BaseDataManager is { } hub)
            Follow(hub, false);
    }

    private void Ask(PaidHelp help, int id)
    {
        if (SaveManager.HasEnded)
            return;
        Playing(help.Part) = id;
        _asked = null;
        _wished = null;
        if (IsPaid(help, id))
            _counted.Add((help, id));
        int cost = CostOf(help, id);
        if (cost > 0 && IsOver(help.Part, id))
            return;
        if (cost == 0 && help.PaidQuestion is { } question)
        {
            ShowPopUp(question.Gold, question.Counter);
        }
        else if (cost == 0 && (help.Asks != Asking.Always || IsPaid(help, id)))
        {
            Give(help);
        }
        else if (cost > 0 && (Balance(help) <= 0 || (Balance(help) < cost && CanHaveFirstHour)))
        {
            if (CanHaveFirstHour && help.Asks != Asking.Always)
                _wished = (help, id);
            TellShortage(help);
        }
        else if (help.Asks == Asking.Always || (help.Asks == Asking.IfWished && QuorDataManager.GetNeedHintConfirmation()))
        {
            ShowPopUp(help.Question, help.CounterQuestion);
            _asked = help;
        }
        else
        {
            Buy(help);
        }
    }

    /// <summary>The player said yes. A second yes to the same question changes nothing.</summary>
    private void Answer(PaidHelp help)
    {
        if (_asked != help || SaveManager.HasEnded)
            return;
        _asked = null;
        if (IsFree)
            Give(help);
        else
            Buy(help);
    }

    private void Buy(PaidHelp help)
    {
        int id = Playing(help.Part);
        if (SaveManager.HasEnded || IsOver(help.Part, id) || IsPaid(help, id))
            return;
        if (!CanPay(help, id))
        {
            if (!UseOnlyCoins && help.Missing is { } missing && BaseGameManager != null)
                TellMissingSkips(missing.Skip, missing.Dialog);
            else
                TellShortage(help);
            return;
        }

        if (help.Marks != null)
            QuorDataManager.MarkPaid(help.Marks(Data), id); // Before it is paid: whoever is cut off in between has it for nothing, and not the other way round.
        _ = UseOnlyCoins ? QuorDataManager.DeductGoldCoinCount(help.Gold) : help.TakeFromCounter(QuorDataManager);
        Give(help);
        if (help.CountsAsHintWhenPaid)
            OnHintUsed();

        GameData game = DataManager.Instance.gameData;
        int level = UtilityClass.GetCurrentLevelNumberFromCategory(game.CurrentLevelCategory, game.CurrentLevel);
        help.TellPaid?.Invoke((int)game.CurrentLevelCategory, level, id);
        if (UseOnlyCoins)
            help.TellPaidInGold?.Invoke(game.CurrentLevel, id);
    }

    private void Give(PaidHelp help)
    {
        help.Give(this, Playing(help.Part));
        if (help.CountsAsHint)
            OnHintUsed();
        if (help.IsCounted && (help.Marks == null || _counted.Add((help, Playing(help.Part)))))
            OnCoinUsed(Price.GoldFor(help.Gold)); // Whatever was really paid.
    }

    internal bool IsPaid(PaidHelp help, int id) => help.Marks != null && QuorDataManager.IsPaid(help.Marks(Data), id);

    internal bool CanPay(PaidHelp help, int id) => Balance(help) >= CostOf(help, id);

    /// <summary>What the player has to pay with.</summary>
    internal int Balance(PaidHelp help) => (UseOnlyCoins ? StorePageID.Coin : help.Counter) switch
    {
        StorePageID.Hint => QuorDataManager.GetHintCount(),
        StorePageID.Skip => QuorDataManager.GetSkipCount(),
        StorePageID.Video => QuorDataManager.GetVideoCount(),
        _ => QuorDataManager.GetGoldCoinCount(),
    };

    private void TellShortage(PaidHelp help) => TellShortage(UseOnlyCoins ? StorePageID.Coin : help.Counter);

    private bool CanHaveFirstHour => BaseGameManager != null && DataManager.Instance.IsFirstHourDue;

    /// <summary>The dialog leads to the store, on the right page. New players get their hour of free help instead.</summary>
    private void TellShortage(StorePageID purse)
    {
        if (CanHaveFirstHour)
        {
            ShowPopUp(PopUpPageID.SHOW_OFFER_PACK_BEGINNER);
            return;
        }

        RedirectStore(purse);
        ShowPopUp(PopUpPageID.NOT_ENOUGH_GOLD_COINS, PopPageID.NOT_ENOUGH_COINS);
    }

    private void TellMissingSkips(DeductSkipCountID skip, PopPageID dialog)
    {
        BaseGameManager!.ShowNeededSkipCount(QuorDataManager.GetNeededSkipCount(skip));
        RedirectStore(StorePageID.Skip);
        ShowPopUp(dialog);
    }

    private void ShowPopUp(PopUpPageID gold, PopPageID counter)
    {
        if (UseOnlyCoins)
            ShowPopUp(gold);
        else
            ShowPopUp(counter);
    }

    private ref int Playing(HelpedPart part)
    {
        switch (part)
        {
            case HelpedPart.Puzzle:
                return ref _playingPuzzleID;
            case HelpedPart.Solving:
                return ref _playingSolvingID;
            case HelpedPart.MiniGame:
                return ref _playingMiniGameID;
            case HelpedPart.HiddenGame:
                return ref _playingHiddenGameID;
            default:
                _level = 0;
                return ref _level;
        }
    }

    private int _level; // There is only one.
}
