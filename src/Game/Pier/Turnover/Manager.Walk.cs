using Engine;
using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

/// <summary>The film of a level is paid for once.</summary>
public sealed partial class Manager
{
    public int coinPerWalk = 5; // Gold.

    /// <summary>Hidden once the film is paid.</summary>
    public Label? WalkPrice;

    private string WalkKey => $"P2_Walk{levelIndex}";

    private bool IsWalkPaid => App.Preferences.Number(WalkKey) != 0;

    public void showWalk()
    {
        if (!IsWalkPaid)
        {
            if (earnedCoinsManager?.reduceCoinCountOfMini(coinPerWalk, Game) != true)
                return;
            App.Preferences.Set(WalkKey, 1);
            ShowPrice();
        }

        earnedCoinsManager?.LoadLink(WalkthroughLink.OfSmallGame(Game, Level));
    }

    private void ShowPrice()
    {
        WalkPrice?.Node.IsOn = !IsWalkPaid;
        WalkPrice?.Text = $"{coinPerWalk}";
    }
}
