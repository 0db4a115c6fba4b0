using Engine;

namespace Korb_Mirel;

/// <summary>
/// Controls the page that sells the golden pass: opens it when its button in the store is clicked, and closes it once the player has bought the pass. Owners of
/// the pass get more hints in most packs of hints.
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
