using Engine;
using Korb_Mirel;

namespace Quor_Common;

// The three stages of each help: the player presses its button, confirms it in a dialog, and then an event lets the level carry it out.
public sealed partial class QuorGameManager
{
    // Raised when a help is given, also for free during a pass. The number is the id of the puzzle, lock, mini-game or hidden-object game. When the player sees
    // a hint again, only those for puzzles and mini-games are raised again.
    public event Action? OnLevelHint;
    public event Action? OnLevelSkip;
    public event Action? OnLevelWalkthrough;
    public event Action<int>? OnPuzzleSkip;
    public event Action<int>? OnPuzzlePaidHint;
    public event Action<int>? OnPuzzleVideo;
    public event Action<int>? OnPuzzleEasy;
    public event Action<int>? OnPuzzleMedium;
    public event Action<int>? OnPuzzleOutOfMovesUseHint;
    public event Action<int>? OnPuzzleOutOfMovesWatchAds;
    public event Action<int>? OnPuzzleChallengeAccept;
    public event Action<int>? OnSolvingSkip;
    public event Action<int>? OnMiniGamePaidHint;
    public event Action<int>? OnMiniGameSkip;
    public event Action<int>? OnMiniGameBuy;
    public event Action<int>? OnMiniGameOutOfMovesUseHint;
    public event Action<int>? OnMiniGameOutOfMovesWatchAds;
    public event Action<int>? OnHiddenGameHint;
    public event Action<int>? OnHiddenGameSkip;

    // Called when the player presses the button of a help.
    public void OnClickHintButton() => Request(PaidHelp.LevelHint, 0);

    public void OnClickPuzzleSkip(int id) => Request(PaidHelp.PuzzleSkip, id);

    public void OnClickPuzzlePaidHint(int id) => Request(PaidHelp.PuzzleHint, id);

    public void OnClickPuzzleVideo(int id) => Request(PaidHelp.PuzzleVideo, id);

    public void OnClickPuzzleEasy(int id) => _playingPuzzleID = id;

    public void OnClickPuzzleMedium(int id) => _playingPuzzleID = id;

    public void OnClickPuzzleOutOfMovesUseHint(int id) => Request(PaidHelp.PuzzleMoves, id);

    public void OnClickPuzzleChallengeAccept(int id) => Request(PaidHelp.PuzzleChallenge, id);

    public void OnClickSolvingSkip(int id) => Request(PaidHelp.SolvingSkip, id);

    public void OnClickMiniGamePaidHint(int id) => Request(PaidHelp.MiniGameHint, id);

    public void OnClickMiniGameSkip(int id) => Request(PaidHelp.MiniGameSkip, id);

    public void OnClickMiniGameOutOfMovesUseHint(int id) => Request(PaidHelp.MiniGameMoves, id);

    public void OnClickHiddenGameHintButton(int hiddenGameID) => Request(PaidHelp.HiddenGameHint, hiddenGameID);

    public void OnClickHiddenGameSkip(int hiddenGameID) => Request(PaidHelp.HiddenGameSkip, hiddenGameID);

    public void OnClickMiniGameBuy(int id, Art? buySprite)
    {
        _playingMiniGameID = id;
        _playingMiniGameBuyObjectSprite = buySprite;
    }

    public void OnClickPuzzleOutOfMovesWatchAds(int id)
    {
        _playingPuzzleID = id;
        if (BaseGameManager != null)
            BaseGameManager.ShowRewardedAds(AdPurpose.PuzzleMoves);
        else
            ShowPuzzleOutOfMovesWatchAds();
    }

    public void OnClickMiniGameOutOfMovesWatchAds(int id)
    {
        _playingMiniGameID = id;
        if (BaseGameManager != null)
            BaseGameManager.ShowRewardedAds(AdPurpose.MiniGameMoves);
        else
            ShowMiniGameOutOfMovesWatchAds();
    }

    // Called when the player confirms a help in its dialog.
    public void OnHint() => Confirm(PaidHelp.LevelHint);

    public void OnPuzzleSkipYes() => Confirm(PaidHelp.PuzzleSkip);

    public void OnPuzzlePaidHintYes() => Confirm(PaidHelp.PuzzleHint);

    public void OnPuzzleVideoPayYes() => Confirm(PaidHelp.PuzzleVideo);

    public void OnSolvingSkipYes() => Confirm(PaidHelp.SolvingSkip);

    public void OnMiniGamePaidHintYes() => Confirm(PaidHelp.MiniGameHint);

    public void OnMiniGameSkipYes() => Confirm(PaidHelp.MiniGameSkip);

    public void OnHiddenGameHintYes() => Confirm(PaidHelp.HiddenGameHint);

    public void OnHiddenGameSkipYes() => Confirm(PaidHelp.HiddenGameSkip);

    // These do nothing: modes and things for sale are chosen in the puzzle's own window.
    public void OnPuzzleEasyYes() { }

    public void OnPuzzleMediumYes() { }

    public void OnMiniGameBuyYes() { }

    /// <summary>Sells a skip that the player couldn't pay for before, and carries it out. Called when they have watched an ad and got its reward.</summary>
    /// <param name="skip">What is skipped. 0: puzzle; 1: mini-game; 2: lock; 3: hidden-object game.</param>
    public void OnNeedSkipAdWatched(int skip)
    {
        PaidHelp? help = skip switch
        {
            0 => PaidHelp.PuzzleSkip,
            1 => PaidHelp.MiniGameSkip,
            2 => PaidHelp.SolvingSkip,
            3 => PaidHelp.HiddenGameSkip,
            _ => null,
        };
        if (help != null)
            Buy(help);
    }

    public void ShowPuzzleVideo() => Give(PaidHelp.PuzzleVideo);

    public void ShowPuzzleOutOfMovesWatchAds() => OnPuzzleOutOfMovesWatchAds?.Invoke(_playingPuzzleID);

    public void ShowMiniGameOutOfMovesWatchAds() => OnMiniGameOutOfMovesWatchAds?.Invoke(_playingMiniGameID);

    internal void RaiseLevelHint() => OnLevelHint?.Invoke();

    internal void RaisePuzzleSkip(int id) => OnPuzzleSkip?.Invoke(id);

    internal void RaisePuzzlePaidHint(int id) => OnPuzzlePaidHint?.Invoke(id);

    internal void RaisePuzzleVideo(int id) => OnPuzzleVideo?.Invoke(id);

    internal void RaisePuzzleMoves(int id) => OnPuzzleOutOfMovesUseHint?.Invoke(id);

    internal void RaisePuzzleChallenge(int id) => OnPuzzleChallengeAccept?.Invoke(id);

    internal void RaiseSolvingSkip(int id) => OnSolvingSkip?.Invoke(id);

    internal void RaiseMiniGamePaidHint(int id) => OnMiniGamePaidHint?.Invoke(id);

    internal void RaiseMiniGameSkip(int id) => OnMiniGameSkip?.Invoke(id);

    internal void RaiseMiniGameMoves(int id) => OnMiniGameOutOfMovesUseHint?.Invoke(id);

    internal void RaiseHiddenGameHint(int id)
    {
        OnHiddenGameHint?.Invoke(id);
        GameData game = DataManager.Instance.gameData;
        int level = Zeph.UtilityClass.GetCurrentLevelNumberFromCategory(game.CurrentLevelCategory, game.CurrentLevel);
        Zeph.UtilityClass.AnalyticsLevelHiddenGamePaidHintEvent((int)game.CurrentLevelCategory, level, id);
    }

    internal void RaiseHiddenGameSkip(int id) => OnHiddenGameSkip?.Invoke(id);
}
