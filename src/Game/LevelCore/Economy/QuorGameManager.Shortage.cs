using Korb_Mirel;

namespace Quor_Common;

// What happens when the player has too little to pay for a help: the store is offered, or to new players first an hour in which all helps are free.
public sealed partial class QuorGameManager
{
    // The store's page that sells what was missing when the free first hour was offered; null if nothing was, or if the player was told.
    private StorePageID? _missing;
    private Action? _afterFreeHour; // Requests the help again that was too expensive. Called as soon as the player takes the free first hour.

    /// <summary>Whether the help for which the player had too little last was requested in the level's menu.</summary>
    internal bool IsShortageFromMenu { get; private set; }

    /// <summary>
    /// Whether the player can still get the free first hour: the time in which helps cost new players nothing. Until they take it, it is offered whenever they
    /// request a help that has a price, and the help's button says that it is free.
    /// </summary>
    internal bool OffersFreeHour => BaseGameManager != null && DataManager.Instance.IsNewPlayerHelpDue;

    /// <summary>
    /// Whether the free first hour is offered in place of this help's price. Not for a puzzle against the clock: its price is a stake, which the player can win
    /// back.
    /// </summary>
    internal bool OffersFreeHourFor(PaidHelp help) => OffersFreeHour && help != PaidHelp.PuzzleChallenge;

    /// <summary>
    /// Tells a player who has declined the free first hour what they have too little of for the help, and offers the store. Returns false if they have enough,
    /// or were told already.
    /// </summary>
    internal bool TellShortage()
    {
        if (_missing is not { } page)
            return false;
        OfferStore(page);
        return true;
    }

    private void OfferFreeHourOrStore(PaidHelp help, int id) =>
        OfferFreeHourOrStore(UseOnlyCoins ? StorePageID.Coin : help.Counter, () => Request(help, id), isFromMenu: false);

    /// <summary>
    /// Tells the player that they have too little to pay for a help, and offers the store's page for it. New players are offered an hour of free helps instead.
    /// </summary>
    /// <param name="page">The page that sells what the player lacks: gold, hints, skips or walkthroughs.</param>
    /// <param name="afterFreeHour">
    /// Requests the help again, now at the price 0. Called if the player takes the hour. By that, they haven't agreed to a skip or a solution yet.
    /// </param>
    /// <param name="isFromMenu">Whether the help was requested in the level's menu. If the player declines the offer, the menu opens again.</param>
    /// <param name="hasEnough">Whether the player could pay, and only the free hour is offered.</param>
    private void OfferFreeHourOrStore(StorePageID page, Action afterFreeHour, bool isFromMenu, bool hasEnough = false)
    {
        IsShortageFromMenu = isFromMenu;
        if (!OffersFreeHour)
        {
            OfferStore(page);
            return;
        }

        (_afterFreeHour, _missing) = (afterFreeHour, hasEnough ? null : page);
        ShowPopUp(PopUpPageID.SHOW_OFFER_PACK_BEGINNER);
    }

    /// <summary>Tells the player that they have too little, and offers the store.</summary>
    /// <param name="page">The store's page that sells what they lack.</param>
    private void OfferStore(StorePageID page)
    {
        _missing = null;
        RedirectStore(page);
        ShowPopUp(PopUpPageID.NOT_ENOUGH_GOLD_COINS, PopPageID.NOT_ENOUGH_COINS);
    }

    private void ShowMissingSkips(DeductSkipCountID skip, PopPageID dialog)
    {
        BaseGameManager!.ShowNeededSkipCount(QuorDataManager.GetNeededSkipCount(skip));
        RedirectStore(StorePageID.Skip);
        ShowPopUp(dialog);
    }

    /// <summary>If the player has just taken the free first hour, requests the help again that was too expensive before.</summary>
    private void RequestAgainInFreeHour()
    {
        if (_afterFreeHour is not { } request || !IsFree || OffersFreeHour)
            return;
        _afterFreeHour = null;
        request();
    }
}
