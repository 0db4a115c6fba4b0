using Engine;

namespace Korb_Mirel;

/// <summary>Sells the golden pass, once: page and door close when it is owned.</summary>
public sealed class GoldenPass : HubView
{
    /// <summary>The page; this object is always there.</summary>
    public Node? goldenPass;

    public Node? Door;

    public void OpenGoldenPass()
    {
        goldenPass?.Show();
        ChangeUI();
    }

    public void CloseBtn() => goldenPass?.Hide();

    public void ChangeUI()
    {
        bool isOwned = Hub.gameData.GoldenPass == 1;
        Door?.IsOn = !isOwned;
        if (isOwned)
            CloseBtn();
    }

    protected override void Draw() => ChangeUI();
}
