using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The mini-game in which the player gives the trolley twelve orders, each a direction. The trolley sets off by itself when all slots are filled. Won if it
/// ends its run at the yard's gate.
/// </summary>
public sealed class Manager : TrolleyBoard
{
    private const float WonSeconds = 1, SkippedSeconds = 2;

    /// <summary>Covers the buttons beside the trolley's mini-game while the trolley is driving, so that they can't be pressed.</summary>
    public Node? Block;

    /// <summary>A glow that is shown when the trolley has arrived at the yard's gate.</summary>
    public Node? winText;

    /// <summary>
    /// The tones of the trolley's orders. 0: up; 1: left; 2: down; 3: right. Played when the player gives an order, and again when the trolley carries it out.
    /// </summary>
    public AudioManager? notes;

    private bool _isSkipped;

    protected override string SolvedFlag => "MiniCompleted";
    protected override float CompletionDelaySeconds => _isSkipped ? SkippedSeconds : WonSeconds;

    public override void ArrowClick(TrolleyOrder order)
    {
        if (!AcceptsTouch(() => ArrowClick(order)) || IsFull)
            return;
        PlayTone(order.values[0]);
        base.ArrowClick(order);
        if (IsFull)
        {
            Block?.Show();
            MoveToNextStop();
        }
        else if (currentPoints == endPoint)
        {
            Restart(); // The remaining slots have to be filled, too, and with any further order the trolley would leave the gate again.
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
        winText?.Show();
        base.SetSolvedState();
    }

    protected override void OnMoveStarted(Direction order)
    {
        audioManager?.StartPlayingAudio(1);
        PlayTone(order);
    }

    protected override void OnArrived()
    {
        audioManager?.StopPlayingAudio();
        winText?.Show();
    }

    private void PlayTone(Direction order) => notes?.StartPlayingAudio((int)order - 1);
}
