using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The trolley's drum. It takes one order for each of its slots; when it is full, the trolley runs, and must stand at the gate in the end.
/// An order that no rail allows is a peg wasted.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float WonSeconds = 1, SkippedSeconds = 2;

    /// <summary>The drum's slots, in the order in which they are filled.</summary>
    public Picture[] srPoints = [];

    /// <summary>Where the orders have brought the trolley in the player's mind.</summary>
    public Points currentPoints = null!;

    public Points startPoint = null!;
    public Points endPoint = null!;
    public Node player = null!;

    /// <summary>Units per second.</summary>
    public int speed;

    /// <summary>Takes all touches, also those of the helps, while the trolley runs.</summary>
    public Node? Block;

    // The trolley before and after a skip.
    public Node? toShow;
    public Node? toHide;

    public Node? winText;

    /// <summary>A peg, and the wheels on their rails.</summary>
    public AudioManager? audioManager;

    /// <summary>A note for each order. The running drum plays what it was told.</summary>
    public AudioManager? notes;

    private readonly List<(Vector2 Place, int Order)> _path = [];
    private bool _isSkipped;

    /// <summary>How many slots are filled.</summary>
    public int clickCount { get; private set; }

    /// <summary>It takes the next order.</summary>
    public bool IsWaiting => IsTouchable && clickCount < srPoints.Length;

    protected override string SolvedFlag => "MiniCompleted";
    protected override float FinishSeconds => _isSkipped ? SkippedSeconds : WonSeconds;

    public void CanPlay(bool value) => IsHeld = !value;

    public void RestartGame()
    {
        if (IsTouchable)
            Restart();
    }

    public void SkipGame() => SkipToEnd();

    public void ArrowClick(FunctionCaller arrow)
    {
        if (!IsWaiting)
            return;
        audioManager?.StartPlayingAudio(0);
        notes?.StartPlayingAudio(arrow.val - 1);
        srPoints[clickCount].Art = arrow.Picture?.Art;
        if (currentPoints.Neighbour(arrow.val) is { } next)
        {
            _path.Add((next.Node.WorldPosition, arrow.val));
            currentPoints = next;
        }

        if (currentPoints == endPoint && clickCount < srPoints.Length - 1)
        {
            Restart(); // The drum would go on turning, and the trolley through the gate.
            return;
        }

        clickCount++;
        if (clickCount < srPoints.Length)
            return;
        Block?.Show();
        RunOn();
    }

    protected override void Prepare() => PutToStart();

    protected override void PutToStart()
    {
        audioManager?.StopPlayingAudio();
        foreach (Picture slot in srPoints)
            slot.Art = null;
        _path.Clear();
        clickCount = 0;
        currentPoints = startPoint;
        player.WorldPosition = startPoint.Node.WorldPosition;
        winText?.Hide();
        toShow?.Hide();
        toHide?.Show();
        Block?.Hide();
    }

    protected override void PutToEnd()
    {
        _isSkipped = true;
        audioManager?.StopPlayingAudio();
        player.WorldPosition = endPoint.Node.WorldPosition;
        toHide?.Hide();
        toShow?.Show();
    }

    /// <summary>From one turntable to the next.</summary>
    private void RunOn()
    {
        if (_path is not [var next, ..])
        {
            Arrive();
            return;
        }

        audioManager?.StartPlayingAudio(1);
        notes?.StartPlayingAudio(next.Order - 1);
        _path.RemoveAt(0);
        Move(player.MoveToWorld(next.Place, Vector2.Distance(player.WorldPosition, next.Place) / speed, Ease.Linear)).Then(RunOn);
    }

    private void Arrive()
    {
        audioManager?.StopPlayingAudio();
        if (currentPoints != endPoint)
        {
            Restart();
            return;
        }

        winText?.Show();
        Solve();
    }
}
