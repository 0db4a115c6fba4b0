using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>The trolley's drum. When all its slots are filled, the trolley runs by itself.</summary>
public sealed class Manager : TrolleyBoard
{
    private const float WonSeconds = 1, SkippedSeconds = 2;

    /// <summary>Takes all touches, also those of the helps, while the trolley runs.</summary>
    public Node? Block;

    public Node? winText;

    /// <summary>A note for each order. The running drum plays what it was told.</summary>
    public AudioManager? notes;

    private bool _isSkipped;

    protected override string SolvedFlag => "MiniCompleted";
    protected override float CompletionDelaySeconds => _isSkipped ? SkippedSeconds : WonSeconds;

    public override void ArrowClick(TrolleyOrder order)
    {
        if (!AcceptsInput)
            return;
        Play(order.values[0]);
        base.ArrowClick(order);
        if (IsFull)
        {
            Block?.Show();
            MoveToNextStop();
        }
        else if (currentPoints == endPoint)
        {
            Restart(); // The drum would go on turning, and the trolley through the gate.
        }
    }

    protected override void SetInitialState()
    {
        base.SetInitialState();
        audioManager?.StopPlayingAudio();
        winText?.Hide();
        Block?.Hide();
    }

    protected override void SetSolvedState()
    {
        _isSkipped = true;
        audioManager?.StopPlayingAudio();
        base.SetSolvedState();
    }

    protected override void OnMoveStarted(Direction order)
    {
        audioManager?.StartPlayingAudio(1);
        Play(order);
    }

    protected override void OnArrived()
    {
        audioManager?.StopPlayingAudio();
        winText?.Show();
    }

    private void Play(Direction order) => notes?.StartPlayingAudio((int)order - 1);
}
