using Engine;

namespace Quor_Common;

// Connects the buttons of all puzzles with the level's helps, and the helps with the puzzles that get them.
public sealed partial class MainContainerLevelManager
{
    private void BindButtons()
    {
        QuorGameManager helps = GameManager!;
        WalkthroughButton?.OnClick.Add(OnClickWalkthroughButton);
        WalkthroughButton?.Node.Hide(); // The level's walkthrough is offered in its menu.
        SettingsButton?.OnClick.Add(OnClickSettingsButton);

        foreach (PuzzleManager puzzle in PuzzleManagers)
        {
            Bind(puzzle.CoinButton, OnClickStoreButton);
            Bind(puzzle.SkipButton, () => helps.OnClickPuzzleSkip(puzzle.PuzzleUniqueID));
            Bind(puzzle.OutOfMovesSkipButton, () => helps.OnClickPuzzleSkip(puzzle.PuzzleUniqueID));
            Bind(puzzle.PaidHintButton, () => helps.OnClickPuzzlePaidHint(puzzle.PuzzleUniqueID));
            Bind(puzzle.WalkthroughButton, () => helps.OnClickPuzzleVideo(puzzle.PuzzleUniqueID));
            Bind(puzzle.EasyModeButton, () => helps.OnClickPuzzleEasy(puzzle.PuzzleUniqueID));
            Bind(puzzle.MediumModeButton, () => helps.OnClickPuzzleMedium(puzzle.PuzzleUniqueID));
            Bind(puzzle.OutOfMovesBuyWithHintButton, () => helps.OnClickPuzzleOutOfMovesUseHint(puzzle.PuzzleUniqueID));
            Bind(puzzle.OutOfMovesBuyWithAdsButton, () => helps.OnClickPuzzleOutOfMovesWatchAds(puzzle.PuzzleUniqueID));
            Bind(puzzle.ChallengeAcceptButton, () => helps.OnClickPuzzleChallengeAccept(puzzle.PuzzleUniqueID));
            puzzle.WalkthroughButton?.Node.Hide();
        }

        foreach (MiniGameManager game in MiniGameManagers)
        {
            Bind(game.CoinButton, OnClickStoreButton);
            Bind(game.PaidHintButton, () => helps.OnClickMiniGamePaidHint(game.MiniGameUniqueID));
            foreach (Button? skip in game.SkipButtons)
                Bind(skip, () => helps.OnClickMiniGameSkip(game.MiniGameUniqueID));
            Bind(game.BuyObjectButton, () => OnClickMiniGameBuy(game));
            Bind(game.OutOfMovesBuyWithHintButton, () => helps.OnClickMiniGameOutOfMovesUseHint(game.MiniGameUniqueID));
            Bind(game.OutOfMovesBuyWithAdsButton, () => helps.OnClickMiniGameOutOfMovesWatchAds(game.MiniGameUniqueID));
        }

        foreach (SolvingManager solving in SolvingManagers)
        {
            Bind(solving.SkipButton, () => helps.OnClickSolvingSkip(solving.SolvingUniqueID));
            Bind(solving.Wheels?.AutoSolveButton, () => helps.OnClickSolvingSkip(solving.SolvingUniqueID));
        }

        foreach (HiddenGameManager scene in HiddenGameManagers)
            Bind(scene.SkipButton, () => helps.OnClickHiddenGameSkip(scene.HiddenGameUniqueID));
    }

    /// <summary>Subscribes to the events of the manager that sells the helps. It is destroyed with this scene, so nothing has to unsubscribe.</summary>
    private void SubscribeTo(QuorGameManager helps)
    {
        helps.IsOver = IsOver;
        helps.IsLevelDone = () => IsLevelDone;
        helps.CallWhenStill = (part, id, call) => FindHost(part, id)?.CallWhenStill(call) == true;
        helps.IsSkipIncluded = id => FindSolvingManager(id)?.Wheels is { AutoSolveButton: not null, IsSideHintViewed: true };
        helps.OnSettingsPageOpened += OnSettingsPageOpened;
        helps.OnSettingsPageClosed += OnSettingsPageClosed;
        helps.OnStorePageOpened += OnStorePageOpened;
        helps.OnStorePageClosed += OnStorePageClosed;
        helps.OnUIUpdate += OnUIUpdate;
        helps.OnLevelReset += OnLevelReset;
        helps.OnHome += OnHome;
        helps.OnLevelSkip += OnLevelSkip;
        helps.OnLevelHint += () => BaseLevelManager.BaseHintManager?.OnHint();
        helps.OnLevelWalkthrough += OnLevelWalkthrough;
        helps.OnPuzzleSkip += id => FindPuzzleManager(id)?.PuzzleSkip();
        helps.OnPuzzlePaidHint += id => FindPuzzleManager(id)?.PuzzlePaidHint();
        helps.OnPuzzleVideo += id => FindPuzzleManager(id)?.PuzzleWalkthrough();
        helps.OnPuzzleEasy += id => FindPuzzleManager(id)?.PuzzleEasyMode();
        helps.OnPuzzleMedium += id => FindPuzzleManager(id)?.PuzzleMediumMode();
        helps.OnPuzzleOutOfMovesUseHint += id => FindPuzzleManager(id)?.PuzzleOutOfMovesUseHint();
        helps.OnPuzzleOutOfMovesWatchAds += id => FindPuzzleManager(id)?.PuzzleOutOfMovesWatchAd();
        helps.OnPuzzleChallengeAccept += id => FindPuzzleManager(id)?.OnPuzzleChallengeAccept();
        helps.OnSolvingSkip += id => FindSolvingManager(id)?.SolvingSkip();
        helps.OnMiniGamePaidHint += id => FindMiniGameManager(id)?.MiniGamePaidHint();
        helps.OnMiniGameSkip += id => FindMiniGameManager(id)?.MiniGameSkip();
        helps.OnMiniGameBuy += id => FindMiniGameManager(id)?.MiniGameBuyObject();
        helps.OnMiniGameOutOfMovesUseHint += id => FindMiniGameManager(id)?.MiniGameOutOfMovesUseHint();
        helps.OnMiniGameOutOfMovesWatchAds += id => FindMiniGameManager(id)?.MiniGameOutOfMovesWatchAd();
        helps.OnHiddenGameHint += id => FindHiddenGameManager(id)?.BaseHiddenGameHintManager?.OnHint();
        helps.OnHiddenGameSkip += id => FindHiddenGameManager(id)?.HiddenGameSkip();
    }

    private static void Bind(Button? button, Action ask) => button?.OnClick.Add(ask);
}
