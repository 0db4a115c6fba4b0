using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

// Shows on the button of each help how much the player has, and what the help will cost.
public sealed partial class MainContainerLevelManager
{
    public void OnUIUpdate()
    {
        QuorGameManager helps = GameManager!;
        foreach ((ValueCountButton button, PaidHelp help, int id) in Offers())
        {
            int cost = helps.CostOf(help, id);
            button.Show(helps.Balance(help), IsNextFree(help, id) || helps.OffersFreeHourFor(help) ? 0 : cost);
        }

        VideoCountButton.Show(
            Price.UseOnlyCoins ? helps.QuorDataManager.GetGoldCoinCount() : helps.QuorDataManager.GetVideoCount(), helps.ShowWalkthroughPayCoinValue());
    }

    private bool IsNextFree(PaidHelp help, int id) => help == PaidHelp.LevelHint ? BaseLevelManager.BaseHintManager is { IsNextFree: true }
        : help == PaidHelp.HiddenGameHint
        && FindHiddenGameManager(id)?.BaseHiddenGameHintManager?.GetCurrentHintInOrder() is { IsShown: true } or { IsFreeHint: true };

    private IEnumerable<(ValueCountButton Button, PaidHelp Help, int Id)> Offers()
    {
        yield return (HintCountButton, PaidHelp.LevelHint, 0);
        foreach (PuzzleManager puzzle in PuzzleManagers)
        {
            yield return (puzzle.PuzzleHintText, PaidHelp.PuzzleHint, puzzle.PuzzleUniqueID);
            yield return (puzzle.PuzzleSkipText, PaidHelp.PuzzleSkip, puzzle.PuzzleUniqueID);
            yield return (puzzle.PuzzleVideoText, PaidHelp.PuzzleVideo, puzzle.PuzzleUniqueID);
            yield return (puzzle.OutOfMovesText, PaidHelp.PuzzleMoves, puzzle.PuzzleUniqueID);
            yield return (puzzle.OutOfMovesSkipText, PaidHelp.PuzzleSkip, puzzle.PuzzleUniqueID);
            yield return (puzzle.ChallengeText, PaidHelp.PuzzleChallenge, puzzle.PuzzleUniqueID);
        }

        foreach (MiniGameManager game in MiniGameManagers)
        {
            yield return (game.MiniGamePaidHintText, PaidHelp.MiniGameHint, game.MiniGameUniqueID);
            yield return (game.MiniGameSkipText, PaidHelp.MiniGameSkip, game.MiniGameUniqueID);
            yield return (game.MiniGameLoseSkipText, PaidHelp.MiniGameSkip, game.MiniGameUniqueID);
            yield return (game.OutOfMovesText, PaidHelp.MiniGameMoves, game.MiniGameUniqueID);
        }

        foreach (SolvingManager solving in SolvingManagers)
        {
            yield return (solving.SolvingHintText, PaidHelp.LevelHint, 0); // A lock has no hint of its own: its button gives the level's.
            yield return (solving.SolvingSkipText, PaidHelp.SolvingSkip, solving.SolvingUniqueID);
        }

        foreach (HiddenGameManager scene in HiddenGameManagers)
        {
            yield return (scene.HiddenGameHintText, PaidHelp.HiddenGameHint, scene.HiddenGameUniqueID);
            yield return (scene.HiddenGameSkipText, PaidHelp.HiddenGameSkip, scene.HiddenGameUniqueID);
        }
    }
}
