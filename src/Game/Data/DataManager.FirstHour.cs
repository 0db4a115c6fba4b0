// Every new player gets some time in which hints and other helps are free: after the first question in the menu, or when they run out of coins.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Whether the player can still get the present for new players: some time in which hints and other helps in levels are free.</summary>
    public bool IsNewPlayerHelpDue => gameData.AlreadyPlayed && !gameData.IsDifficultSelected;

    /// <summary>Whether the menu has opened the dialog <see cref="FirstVisit"/> since the game was started. It isn't saved.</summary>
    public bool WasFirstVisitAsked { get; set; }

    /// <summary>
    /// Gives a beginner an hour in which hints and other helps in levels are free. Does nothing if the player had the free help for new players before.
    /// </summary>
    public void OnClaimDifficultPackBeginner()
    {
        if (!IsNewPlayerHelpDue)
            return;
        gameData.DifficultBeginner = gameData.IsDifficultSelected = gameData.IsDifficultOfferUsed = true;
        PurchaseOffer1Free();
    }

    /// <summary>
    /// Gives a player who calls themselves an expert 15 minutes in which helps in levels are free, and from now on fewer free spins a day. Does nothing if the
    /// player had the free help for new players before.
    /// </summary>
    public void OnClaimDifficultPanelExpert()
    {
        if (!IsNewPlayerHelpDue)
            return;
        gameData.DifficultyExpert = gameData.IsDifficultSelected = gameData.IsDifficultOfferUsed = true;
        int before = UtilityData.FREE_SPIN_COUNT;
        SetSpinsOfDay();
        gameData.FreeSpinCount = Math.Max(0, gameData.FreeSpinCount - (before - UtilityData.FREE_SPIN_COUNT)); // The spins of today are reduced, too.
        PurchaseOffer5Free();
    }
}
