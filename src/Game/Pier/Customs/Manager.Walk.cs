using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

/// <summary>The films of the levels. The first two are free, the others are paid for once.</summary>
public sealed partial class Manager
{
    private const int Game = 12, FreeFilms = 2;

    public Label? hintCountText; // What a film costs.
    public int coinPerWalk = 5;
    public List<string> WalkThroughLinks = []; // By level; without one, the page of the level.

    public void setLevelWlak(int levelIndex, int count) => App.Preferences.Set(WalkKey(levelIndex), count);

    public int getLevelWalk(int levelIndex) => App.Preferences.Number(WalkKey(levelIndex));

    public void setLevelPlayCount(int levelIndex, int count) => App.Preferences.Set(PlayKey(levelIndex), count);

    public int getLevelPlayCount(int levelIndex) => App.Preferences.Number(PlayKey(levelIndex));

    public void showWalk()
    {
        int paid = getLevelWalk(levelIndex);
        if (paid <= 0)
        {
            if (earnedCoinsPuzzleManager?.reduceCoinCountOfMini(coinPerWalk, Game) != true)
            {
                Log.Write("open Store panel");
                return;
            }

            setLevelWlak(levelIndex, paid + 1);
            ShowPrice();
        }

        OpenLink();
    }

    public void OpenLink() =>
        earnedCoinsPuzzleManager?.LoadLink(levelIndex < WalkThroughLinks.Count ? WalkThroughLinks[levelIndex] : WalkthroughLink.OfSmallGame(Game, levelIndex + 1));

    public void resetPlayCount()
    {
        for (int level = 0; level < boxMatrixDatas.Length; level++)
        {
            setLevelPlayCount(level, 0);
            setLevelWlak(level, level < FreeFilms ? 1 : 0);
        }
    }

    private static string WalkKey(int level) => $"{PlayKey(level)}_walk";

    private static string PlayKey(int level) => level.ToString(CultureInfo.InvariantCulture);

    /// <summary>What costs nothing needs no price.</summary>
    private void ShowPrice()
    {
        bool isPaid = getLevelWalk(levelIndex) > 0;
        hintCountText?.Text = isPaid ? "X0" : $"X{coinPerWalk}";
        hintCountText?.Node.IsOn = !isPaid;
    }

    private void CountPlay() => setLevelPlayCount(levelIndex, getLevelPlayCount(levelIndex) + 1);
}
