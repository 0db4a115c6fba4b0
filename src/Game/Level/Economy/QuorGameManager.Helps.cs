using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>The doors of all helps: who asks for one, the player's yes, and who is told when it is given.</summary>
public sealed partial class QuorGameManager
{
    // Adverts that pay for a help.
    internal const int PuzzleMovesAd = 10, MiniGameMovesAd = 11;

    // A help was given; the number is the id of what it is for.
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

    // The player asks.
    public void OnClickHintButton() => Ask(PaidHelp.LevelHint, 0);

    public void OnClickPuzzleSkip(int id) => Ask(PaidHelp.PuzzleSkip, id);

    public void OnClickPuzzlePaidHint(int id) => Ask(PaidHelp.PuzzleHint, id);

    public void OnClickPuzzleVideo(int id) => Ask(PaidHelp.PuzzleVideo, id);

    public void OnClickPuzzleEasy(int id) => _playingPuzzleID = id;

    public void OnClickPuzzleMedium(int id) => _playingPuzzleID = id;

    public void OnClickPuzzleOutOfMovesUseHint(int id) => Ask(PaidHelp.PuzzleMoves, id);

    public void OnClickPuzzleChallengeAccept(int id) => Ask(PaidHelp.PuzzleChallenge, id);

    public void OnClickSolvingSkip(int id) => Ask(PaidHelp.SolvingSkip, id);

    public void OnClickMiniGamePaidHint(int id) => Ask(PaidHelp.MiniGameHint, id);

    public void OnClickMiniGameSkip(int id) => Ask(PaidHelp.MiniGameSkip, id);

    public void OnClickMiniGameOutOfMovesUseHint(int id) => Ask(PaidHelp.MiniGameMoves, id);

    public void OnClickHiddenGameHintButton(int hiddenGameID) => Ask(PaidHelp.HiddenGameHint, hiddenGameID);

    public void OnClickHiddenGameSkip(int hiddenGameID) => Ask(PaidHelp.HiddenGameSkip, hiddenGameID);

    public void OnClickMiniGameBuy(int id, Art? buySprite)
    {
        _playingMiniGameID = id;
        _playingMiniGameBuyObjectSprite = buySprite;
    }

    public void OnClickPuzzleOutOfMovesWatchAds(int id)
    {
        _playingPuzzleID = id;
        if (BaseGameManager != null)
            BaseGameManager.ShowRewardedAds(PuzzleMovesAd);
        else
            ShowPuzzleOutOfMovesWatchAds();
    }

    public void OnClickMiniGameOutOfMovesWatchAds(int id)
    {
        _playingMiniGameID = id;
        if (BaseGameManager != null)
            BaseGameManager.ShowRewardedAds(MiniGameMovesAd);
        else
            ShowMiniGameOutOfMovesWatchAds();
    }

    // The player says yes.
    public void OnHint() => Answer(PaidHelp.LevelHint);

    public void OnPuzzleSkipYes() => Answer(PaidHelp.PuzzleSkip);

    public void OnPuzzlePaidHintYes() => Answer(PaidHelp.PuzzleHint);

    public void OnPuzzleVideoPayYes() => Answer(PaidHelp.PuzzleVideo);

    public void OnSolvingSkipYes() => Answer(PaidHelp.SolvingSkip);

    public void OnMiniGamePaidHintYes() => Answer(PaidHelp.MiniGameHint);

    public void OnMiniGameSkipYes() => Answer(PaidHelp.MiniGameSkip);

    public void OnHiddenGameHintYes() => Answer(PaidHelp.HiddenGameHint);

    public void OnHiddenGameSkipYes() => Answer(PaidHelp.HiddenGameSkip);

    // Modes and things for sale are chosen in the windows themselves.
    public void OnPuzzleEasyYes() { }

    public void OnPuzzleMediumYes() { }

    public void OnMiniGameBuyYes() { }

    /// <summary>An advert brought coins: the skip that was too dear is tried again.</summary>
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
