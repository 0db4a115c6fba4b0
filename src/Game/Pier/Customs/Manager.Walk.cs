// Walkthroughs that show how a level is won. The first two are free. Each of the others is paid for once, until the player has completed all levels.
using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common.EyesBlade;

public sealed partial class Manager
{
    private const int Game = 12, FreeFilms = 2; // Game: number of this small game.

    public Label? hintCountText; // Price of the level's walkthrough. Without this label, no level is built.
    public int coinPerWalk = 5; // Price of a walkthrough in gold.
    public List<string> WalkThroughLinks = []; // Addresses of the walkthroughs, by level. Further levels have the usual address.

    /// <summary>
    /// Saves how often the player has paid for the walkthrough of a level of Held at Customs. If it was at least once, the walkthrough is free.
    /// </summary>
    /// <param name="levelIndex">From 0.</param>
    public void setLevelWlak(int levelIndex, int count) => App.Preferences.Set(WalkKey(levelIndex), count);

    /// <summary>How often the player has paid for the walkthrough of a level of Held at Customs. From 1 on, the walkthrough is free.</summary>
    /// <param name="levelIndex">From 0.</param>
    public int getLevelWalk(int levelIndex) => App.Preferences.Number(WalkKey(levelIndex));

    /// <summary>Saves how often a level of Held at Customs was begun.</summary>
    /// <param name="levelIndex">From 0.</param>
    public void setLevelPlayCount(int levelIndex, int count) => App.Preferences.Set(PlayKey(levelIndex), count);

    /// <summary>How often a level of Held at Customs was begun. Resets count, too.</summary>
    /// <param name="levelIndex">From 0.</param>
    public int getLevelPlayCount(int levelIndex) => App.Preferences.Number(PlayKey(levelIndex));

    /// <summary>
    /// Opens the walkthrough that shows how the level of Held at Customs is won. If it isn't paid for yet, takes its price first; without enough gold, a
    /// message appears instead.
    /// </summary>
    public void showWalk()
    {
        if (earnedCoinsPuzzleManager?.PayOnce(WalkKey(levelIndex), coinPerWalk) != true)
        {
            Log.Write("open Store panel");
            return;
        }

        ShowPrice();
        OpenLink();
    }

    /// <summary>Opens the walkthrough that shows how the level of Held at Customs is won, without asking whether it is paid for.</summary>
    public void OpenLink() =>
        earnedCoinsPuzzleManager?.LoadLink(WalkThroughLinks.ElementAtOrDefault(levelIndex) ?? WalkthroughLink.OfSmallGame(Game, levelIndex + 1));

    /// <summary>
    /// Forgets how often each level of Held at Customs was played, and which walkthroughs were paid for. The walkthroughs of the first two levels stay free.
    /// </summary>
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

    /// <summary>Shows on the walkthrough's button what the walkthrough of the level costs, or hides the price if the walkthrough is free.</summary>
    private void ShowPrice()
    {
        bool isPaid = getLevelWalk(levelIndex) > 0;
        hintCountText?.Text = isPaid ? "X0" : $"X{coinPerWalk}";
        hintCountText?.Node.IsOn = !isPaid;
    }

    private void CountPlay() => setLevelPlayCount(levelIndex, getLevelPlayCount(levelIndex) + 1);
}
