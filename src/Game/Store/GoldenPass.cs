using Engine;

namespace Korb_Mirel;

/// <summary>Sells the golden pass, once: the page closes when it is owned.</summary>
public sealed class GoldenPass : HubView
{
    /// <summary>The page; this object is always there.</summary>
    public Node? goldenPass;

    public void OpenGoldenPass()
    {
        goldenPass?.Show();
        ChangeUI();
    }

    public void CloseBtn() => goldenPass?.Hide();

    public void ChangeUI()
    {
        if (Hub.gameData.GoldenPass == 1)
            CloseBtn();
    }

    protected override void Draw() => ChangeUI();
}
