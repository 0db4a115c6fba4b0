using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Quor_Common.Earn_Coins_P15;

/// <summary>
/// The long wall, against the clock: three short ones to begin with, then 16, 20 and 24 pairs of floats in turn. It opens with the list of the first walls.
/// </summary>
public sealed class Manager : Earn_Coins_P1.Manager
{
    /// <summary>On which the times of the largest walls are compared.</summary>
    public const string TimesBoard = "long-wall";

    private const int Walls = 1000, ShortWalls = 3;

    public Node? Choice; // The list, over the game.
    public Label? Clock, NextWall;

    private double _seconds;
    private bool _isRunning;

    public override int LevelCount => 0; // Each is dealt anew, and none needs to be tried out.

    public override bool IsReady => Choice is not { IsOn: true } && base.IsReady;

    protected override int Boards => 3;

    protected override int LastRotatingLevel => Walls;

    private int NextLevel => earnedCoinsPuzzleManager?.GetCurrentEarnedCoinsPuzzleState() is >= 1 and <= Walls and var kept ? kept : 1;

    /// <summary>The one after the last that was won.</summary>
    public void PlayNext() => OpenLevel(NextLevel);

    /// <summary>Any wall; its best time stays.</summary>
    public override void OpenLevel(int level)
    {
        Choice?.Hide();
        _seconds = 0;
        _isRunning = false;
        base.OpenLevel(level);
        ShowClock();
    }

    /// <summary>All floats are turned back, and the clock too.</summary>
    public void BeginAgain() => OpenLevel(LevelId);

    /// <summary>Every pair is found.</summary>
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

    /// <summary>The short ones come once.</summary>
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

    /// <summary>It runs from the first touch.</summary>
    protected override void EachFrame()
    {
        _isRunning |= firstPoint != null;
        if (!_isRunning)
            return;
        int before = (int)_seconds;
        _seconds += Time.Delta;
        if ((int)_seconds != before)
            ShowClock();
    }

    private void ShowClock()
    {
        Clock?.Text = TimeSpan.FromSeconds((int)_seconds).ToString(@"m\:ss", CultureInfo.InvariantCulture);
        Stall?.Stake = EarnedCoinsPuzzleManager.StarsFor((int)_seconds);
    }
}
