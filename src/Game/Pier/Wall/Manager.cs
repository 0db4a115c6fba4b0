using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P15;

/// <summary>
/// The small game The Long Wall, a game of pairs against the clock. The player turns over two floats at a time, and equal ones stay open. Its levels are called
/// walls: first come three short ones, then walls of 16, 20 and 24 pairs in turn. The game opens with a list of the first walls.
/// </summary>
public sealed class Manager : Earn_Coins_P1.Manager
{
    /// <summary>Id of the leaderboard of The Long Wall. It ranks the times for levels of the largest size, which have 24 pairs.</summary>
    public const string TimesBoard = "long-wall";

    private const int Walls = 1000, ShortWalls = 3;

    public Node? Choice; // The list of walls, which covers the game at first.
    public Label? Clock, NextWall; // The time, and the number of the next wall on the list's play button.

    private double _seconds; // Since the first touch of the level.
    private bool _isRunning; // Whether the clock runs.

    public override int LevelCount => 0; // The floats are dealt at random, so there are no solutions to check.

    public override bool IsReady => Choice is not { IsOn: true } && base.IsReady;

    protected override int Boards => 3;

    protected override int LastRotatingLevel => Walls;

    /// <summary>Number of the first level, from 1, that the player hasn't won yet. 1 again after the last one.</summary>
    private int NextLevel => earnedCoinsPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() is >= 1 and <= Walls and var kept ? kept : 1;

    /// <summary>Opens the first level of The Long Wall that the player hasn't won yet. After the last one, the first comes again.</summary>
    public void PlayNext() => OpenLevel(NextLevel);

    public override void OpenLevel(int level)
    {
        Choice?.Hide();
        _seconds = 0;
        _isRunning = false;
        base.OpenLevel(level);
        ShowClock();
    }

    /// <summary>Starts the level of The Long Wall again, with the clock at zero.</summary>
    public void BeginAgain() => OpenLevel(LevelId);

    /// <summary>
    /// Called when all pairs of The Long Wall are found: saves the result, pays the stars, and opens the result page. Times for the largest size also go to the
    /// leaderboard.
    /// </summary>
    public void Finish()
    {
        if (!_isRunning)
            return;
        _isRunning = false;
        DataManager hub = DataManager.Instance;
        EarnedCoinsPuzzleManager host = earnedCoinsPuzzleManager!;
        if (stage == ChangeObjs.Count - 1)
            MinigameLeaderboard.Instance.Alive()?.AddScoreWithMetadata(TimesBoard, (int)(_seconds * 1000));
        hub.SetLevelCompletedTileMatchMiniGame(LevelId - 1);
        if (LevelId == NextLevel)
            host.SaveCurrentEarnedCoinsPuzzleState((LevelId % Walls) + 1);
        host.AddStar(EarnedCoinsPuzzleManager.StarsFor((int)_seconds) * EarnCoinManager.Multiplier);
        host.HideBannerAds();
        host.onLevelComplete(LevelId, (int)_seconds);
    }

    protected override int BoardOf(int level) => level <= ShortWalls ? level - 1 : ShortWalls + base.BoardOf(level);

    protected override void Started()
    {
        OpenLevel(NextLevel);
        NextWall?.Text = $"{NextLevel}";
        if (MiniGameCongratulationPage.TakeContinueRequest())
            return;
        Choice?.Show();
        Choice?.FindAll<MiniGameLevel>().FirstOrDefault(card => card.level == NextLevel)?.ShowAsNext();
    }

    protected override void EachFrame()
    {
        _isRunning |= firstPoint != null; // The clock starts with the first float that is turned over.
        if (!_isRunning)
            return;
        int before = (int)_seconds;
        _seconds += Time.Delta;
        if ((int)_seconds != before)
            ShowClock();
    }

    private void ShowClock()
    {
        Clock?.Text = $"{(int)_seconds / 60}:{(int)_seconds % 60:00}";
        Stall?.Stake = EarnedCoinsPuzzleManager.StarsFor((int)_seconds);
    }
}
