namespace Korb_Mirel;

/// <summary>Nobody begins without a coin: the first hints are as good as free. They are taken from a tag in the menu, or come to the first purse in a level.</summary>
public sealed partial class DataManager
{
    public const int WelcomeCoins = 30;

    /// <returns>Whether the player didn't have them yet.</returns>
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
