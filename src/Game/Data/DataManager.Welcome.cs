// Gold for new players, enough for their first hints. They can take it in the menu; if they don't, they get it when they enter a level.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    public const int WelcomeCoins = 30;

    /// <summary>Adds the gold for new players to the purse, unless they have had it before.</summary>
    /// <returns>False if they have had it before.</returns>
    public bool GiveWelcomeCoins()
    {
        if (gameData.StartingWelcomeBonusClaimed)
            return false;
        gameData.StartingWelcomeBonusClaimed = true;
        Change(ref gameData.GoldCoinCount, WelcomeCoins, "welcome");
        SaveGameData();
        return true;
    }
}
