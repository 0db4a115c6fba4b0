namespace Quor_Common;

public sealed partial class QuorStorePage
{
    private const int Plenty = 100;

    public void OnBuyCoins(int amount) => Helps.QuorDataManager.AddCoins(amount, 1);

    public void Debug_BuyCoins()
    {
        QuorDataManager purse = Helps.QuorDataManager;
        purse.AddGoldCoinCount(Plenty, 1);
        purse.AddHintCount(Plenty, 1);
        purse.AddVideoCount(Plenty, 1);
        purse.AddSkipCount(Plenty, 1);
    }
}
