// Every new player gets some time in which helps are free: when they answer the first question in the menu, or when they run out of coins.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    /// <summary>Whether the player hasn't had the free help for new players yet.</summary>
    public bool IsNewPlayerHelpDue => gameData.AlreadyPlayed && !gameData.IsDifficultSelected;

    /// <summary>Gives the player an hour of free help, once.</summary>
    public void OnClaimDifficultPackBeginner()
    {
        if (!IsNewPlayerHelpDue)
            return;
        gameData.DifficultBeginner = gameData.IsDifficultSelected = gameData.IsDifficultOfferUsed = true;
        PurchaseOffer1Free();
    }

    /// <summary>Gives a player who knows the game already 15 minutes of free help, once, and from now on fewer free spins a day.</summary>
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
