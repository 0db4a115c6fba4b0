using Zeph;

namespace Korb_Mirel;

/// <summary>Every player has an hour of free help. Whoever runs out of coins before that gets it there and then, so that nobody is stuck in the first level.</summary>
public sealed partial class DataManager
{
    public bool IsFirstHourDue => gameData.AlreadyPlayed && !gameData.IsDifficultSelected;

    public void OnClaimDifficultPackBeginner()
    {
        if (!IsFirstHourDue)
            return;
        gameData.DifficultBeginner = gameData.IsDifficultSelected = gameData.IsDifficultOfferUsed = true;
        PurchaseOffer1Free();
    }

    /// <summary>Who has been to Neap before gets less, and finds less on the free wheel.</summary>
    public void OnClaimDifficultPanelExpert()
    {
        if (!IsFirstHourDue)
            return;
        gameData.DifficultyExpert = gameData.IsDifficultSelected = gameData.IsDifficultOfferUsed = true;
        int before = UtilityData.FREE_SPIN_COUNT;
        SetSpinsOfDay();
        gameData.FreeSpinCount = Math.Max(0, gameData.FreeSpinCount - (before - UtilityData.FREE_SPIN_COUNT)); // Today, too.
        PurchaseOffer5Free();
    }
}
