namespace Korb_Mirel;

/// <summary>What a level shows only once, and the end of a pass in mid-level.</summary>
public sealed partial class DataManager
{
    private const int KnownLevels = 2000;

    /// <summary>True while the moment is still to come.</summary>
    public bool GetIsFirstTaskAlreadyShownTask(int level) => FirstTaskOf(level) == 0;

    public void ResetFirstTaskShown(int level)
    {
        if (GetIsFirstTaskAlreadyShownTask(level))
            return; // Nothing is to be forgotten.
        FirstTaskOf(level) = 0;
        SaveGameData();
    }

    /// <summary>The time in which helps were free is over.</summary>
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
            Array.Resize(ref gameData.FirstTimeTaskShown, Math.Max(KnownLevels, level + 1));
        return ref gameData.FirstTimeTaskShown[level];
    }
}
