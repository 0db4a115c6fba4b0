namespace Korb_Mirel;

public abstract partial class BaseGameManager
{
    public abstract void ShowNeededGoldCoinCount(int neededGoldCoinCount);
}
