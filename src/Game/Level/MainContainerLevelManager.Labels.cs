using Korb_Mirel;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

/// <summary>What stands on the buttons of helps: the purse, and the price that will be charged.</summary>
public sealed partial class MainContainerLevelManager
{
    public void OnUIUpdate()
    {
        foreach ((ValueCountButton button, DeductGoldCoinCountID gold, StorePageID counter, int count) in Priced())
            button.Show(BalanceOf(counter), CostOf(gold, count));
    }

    public void HideReduceCountBG() => OnUIUpdate();

    private IEnumerable<(ValueCountButton Button, DeductGoldCoinCountID Gold, StorePageID Counter, int Count)> Priced()
    {
        yield return (HintCountButton, DeductGoldCoinCountID.LEVEL_HINT, StorePageID.Hint, Price.LEVEL_HINT_COUNT);
        yield return (VideoCountButton, DeductGoldCoinCountID.LEVEL_VIDEO, StorePageID.Video, Price.LEVEL_VIDEO_COUNT);
        foreach (PuzzleManager puzzle in PuzzleManagers)
        {
            yield return (puzzle.PuzzleHintText, DeductGoldCoinCountID.PUZZLE_HINT, StorePageID.Hint, Price.LEVEL_PUZZLE_HINT_COUNT);
            yield return (puzzle.PuzzleSkipText, DeductGoldCoinCountID.PUZZLE_SKIP, StorePageID.Skip, Price.LEVEL_PUZZLE_SKIP_COUNT);
            yield return (puzzle.PuzzleVideoText, DeductGoldCoinCountID.PUZZLE_VIDEO, StorePageID.Video, Price.LEVEL_PUZZLE_VIDEO_COUNT);
        }

        foreach (MiniGameManager game in MiniGameManagers)
        {
            yield return (game.MiniGamePaidHintText, DeductGoldCoinCountID.MINI_GAME_HINT, StorePageID.Hint, Price.LEVEL_MINI_GAME_HINT_COUNT);
            yield return (game.MiniGameSkipText, DeductGoldCoinCountID.MINI_GAME_SKIP, StorePageID.Skip, Price.LEVEL_MINI_GAME_SKIP_COUNT);
            yield return (game.MiniGameLoseSkipText, DeductGoldCoinCountID.MINI_GAME_SKIP, StorePageID.Skip, Price.LEVEL_MINI_GAME_SKIP_COUNT);
        }

        foreach (SolvingManager solving in SolvingManagers)
        {
            // The hint of a solving is the level's.
            yield return (solving.SolvingHintText, DeductGoldCoinCountID.LEVEL_HINT, StorePageID.Hint, Price.LEVEL_SOLVING_HINT_COUNT);
            yield return (solving.SolvingSkipText, DeductGoldCoinCountID.SOLVING_SKIP, StorePageID.Skip, Price.LEVEL_SOLVING_SKIP_COUNT);
        }

        foreach (HiddenGameManager scene in HiddenGameManagers)
        {
            yield return (scene.HiddenGameHintText, DeductGoldCoinCountID.HIDDEN_GAME_HINT, StorePageID.Hint, Price.LEVEL_HIDDEN_GAME_HINT_COUNT);
            yield return (scene.HiddenGameSkipText, DeductGoldCoinCountID.HIDDEN_GAME_SKIP, StorePageID.Skip, Price.LEVEL_HIDDEN_GAME_SKIP_COUNT);
        }
    }

    private int BalanceOf(StorePageID counter)
    {
        QuorDataManager purse = GameManager!.QuorDataManager;
        return (Price.UseOnlyCoins ? StorePageID.Coin : counter) switch
        {
            StorePageID.Hint => purse.GetHintCount(),
            StorePageID.Video => purse.GetVideoCount(),
            StorePageID.Skip => purse.GetSkipCount(),
            _ => purse.GetGoldCoinCount(),
        };
    }

    private string CostOf(DeductGoldCoinCountID gold, int count)
    {
        QuorDataManager purse = GameManager!.QuorDataManager;
        return purse.GetIsFreeForNow() ? "0" : $"-{(Price.UseOnlyCoins ? purse.GetPrice(gold) : count)}";
    }
}
