using Engine;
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

    /// <summary>An hour of play; what is left of another pass is kept.</summary>
    public void PurchaseOffer1Free()
    {
        DateTime today = Time.Today;
        gameData.IsFreeForNow = gameData.PackType1 = gameData.PackType1Free = true;
        gameData.PackTimer += UtilityData.Pack1;
        (gameData.PackDate, gameData.PackMonth, gameData.PackYear) = (today.Day, today.Month, today.Year);
        SaveGameData();
        InvokeUIUpdate();
    }
}
