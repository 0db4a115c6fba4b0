// Gold for new players, enough for their first hints. They take it in the menu; otherwise it comes by itself in a level.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    public const int WelcomeCoins = 30;

    /// <summary>Adds the gold for new players to the purse, once.</summary>
    /// <returns>False if the player had it already.</returns>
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
