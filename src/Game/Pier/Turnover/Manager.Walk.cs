// The walkthrough that shows how a level is won. The player pays for it once for each level.
using Engine;
using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

public sealed partial class Manager
{
    public int coinPerWalk = 5; // Price of a walkthrough, in gold.
    public Label? WalkPrice; // Hidden once the walkthrough of the level is paid.

    private string WalkKey => $"P2_Walk{levelIndex}";

    private bool IsWalkPaid => App.Preferences.Number(WalkKey) != 0;

    /// <summary>
    /// Opens the walkthrough that shows how the level of Turnover is won, and takes its price from the player's gold the first time. If that isn't enough, a
    /// message says so instead.
    /// </summary>
    public void showWalk()
    {
        if (earnedCoinsManager?.PayOnce(WalkKey, coinPerWalk) != true)
            return;
        ShowPrice();
        earnedCoinsManager.LoadLink(WalkthroughLink.OfSmallGame(Game, Level));
    }

    private void ShowPrice()
    {
        WalkPrice?.Node.IsOn = !IsWalkPaid;
        WalkPrice?.Text = $"X{coinPerWalk}";
    }
}
