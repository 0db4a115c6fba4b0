using Engine;

namespace Quor_Common;

/// <summary>A store for trying out a level: everything is free.</summary>
public sealed class QuorStorePage : Component
{
    private const int Plenty = 100;

    public QuorGameManager? GameManager;
    public Button? CloseButton;

    private QuorGameManager Helps => GameManager ??= Scenes.Find<QuorGameManager>(Node)!;

    public void OpenStorePage() => Node.Show();

    public void CloseStorePage()
    {
        Node.Hide();
        Helps.CloseStorePage();
    }

    public void OnBuyCoins(int amount) => Helps.QuorDataManager.AddCoins(amount, 1);

    public void Debug_BuyCoins()
    {
        QuorDataManager purse = Helps.QuorDataManager;
        purse.AddGoldCoinCount(Plenty, 1);
        purse.AddHintCount(Plenty, 1);
        purse.AddVideoCount(Plenty, 1);
        purse.AddSkipCount(Plenty, 1);
    }

    protected override void Started() => CloseButton?.OnClick.Add(CloseStorePage);
}
