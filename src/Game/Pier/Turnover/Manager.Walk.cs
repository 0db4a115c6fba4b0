using Korb_Mirel;

namespace Quor.ExtraPuzzle_2;

/// <summary>The film of a level is paid for once.</summary>
public sealed partial class Manager
{
    public int coinPerWalk = 5; // Gold.

    private string WalkKey => $"P2_Walk{levelIndex}";

    public void showWalk()
    {
        if (App.Preferences.Number(WalkKey) == 0)
        {
            if (earnedCoinsManager?.reduceCoinCountOfMini(coinPerWalk, Game) != true)
                return;
            App.Preferences.Set(WalkKey, 1);
        }

        earnedCoinsManager?.LoadLink(WalkthroughLink.OfSmallGame(Game, Level));
    }
}
