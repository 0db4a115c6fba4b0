using Engine;

namespace Korb_Mirel;

/// <summary>
/// Opens the page that sells the golden pass, whose owners get more hints in most packs of hints. Closes the page once the player has bought it.
/// </summary>
public sealed class GoldenPass : PlayerDataView
{
    /// <summary>The page that sells the pass. This component lies outside of it, and is always active.</summary>
    public Node? goldenPass;

    public void OpenGoldenPass()
    {
        goldenPass?.Show();
        ChangeUI();
    }

    public void CloseBtn() => goldenPass?.Hide();

    /// <summary>Closes the page that sells the pass if the player owns it.</summary>
    public void ChangeUI()
    {
        if (Hub.gameData.GoldenPass == 1)
            CloseBtn();
    }

    protected override void Draw() => ChangeUI();
}
