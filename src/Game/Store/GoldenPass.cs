using Engine;

namespace Korb_Mirel;

/// <summary>Opens the page that sells the golden pass, and closes it once the player owns the pass.</summary>
public sealed class GoldenPass : PlayerDataView
{
    /// <summary>The page. This component lies outside of it and stays active.</summary>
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
