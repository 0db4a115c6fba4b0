namespace Korb_Mirel;

public abstract partial class BaseGameManager
{
    public abstract void ShowNeededGoldCoinCount(int neededGoldCoinCount);

    /// <summary>Adds gold to what the player has, and saves that.</summary>
    /// <param name="showEffect">Whether the coins fly to their counter on the screen.</param>
    public abstract void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect);
}
