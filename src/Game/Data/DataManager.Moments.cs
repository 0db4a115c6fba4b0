// What a level shows only once, and the end of a pass during a level.
namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int InitialLength = 2000;

    /// <summary>Whether the level hasn't shown its leaderboard yet, which happens once. The name says the opposite.</summary>
    public bool GetIsFirstTaskAlreadyShownTask(int level) => FirstTaskOf(level) == 0;

    /// <summary>Lets the level show its leaderboard again. Called when it was completed or begins anew.</summary>
    public void ResetFirstTaskShown(int level)
    {
        if (GetIsFirstTaskAlreadyShownTask(level))
            return;
        FirstTaskOf(level) = 0;
        SaveGameData();
    }

    /// <summary>Ends a pass whose time is used up: helps cost something again.</summary>
    public void OnPackOfferOver()
    {
        gameData.IsFreeForNow = false;
        gameData.PackTimer = 0;
        gameData.PackType1 = gameData.PackType2 = gameData.PackType5 = gameData.PackType6 = gameData.PackType7 = false;
        SaveGameData();
        InvokeUIUpdate();
    }

    private ref int FirstTaskOf(int level)
    {
        if (gameData.FirstTimeTaskShown.Length <= level)
            Array.Resize(ref gameData.FirstTimeTaskShown, Math.Max(InitialLength, level + 1));
        return ref gameData.FirstTimeTaskShown[level];
    }
}
