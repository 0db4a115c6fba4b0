using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_721;

/// <summary>
/// The trolley's drum. When all its slots are filled, the trolley runs by itself, up to the first order that no rail allows. That one and what was
/// ordered after it fall out; the others stay, and can be taken back one by one.
/// </summary>
public sealed class Manager : TrolleyBoard
{
    private const float WonSeconds = 1, SkippedSeconds = 2;
    private const float JoltSeconds = 0.07f, StuckSeconds = 1.3f;
    private const float Jolt = 0.16f;
    private const int Bump = 4; // Among the notes.

    private readonly List<TrolleyOrder> _orders = [];

    /// <summary>Takes all touches, also those of the helps, while the trolley runs.</summary>
    public Node? Block;

    public Node? winText;

    /// <summary>Lies round the order at which the trolley stopped.</summary>
    public Node? Wrong;

    /// <summary>A note for each order, and a bump. The running drum plays what it was told.</summary>
    public AudioManager? notes;

    private bool _isSkipped;

    protected override string SolvedFlag => "MiniCompleted";
    protected override float FinishSeconds => _isSkipped ? SkippedSeconds : WonSeconds;

    public override void ArrowClick(TrolleyOrder order)
    {
        if (!IsWaiting)
            return;
        Play(order.values[0]);
        Put(order);
        if (IsFull)
        {
            Block?.Show();
            RunOn();
        }
        else if (currentPoints == endPoint)
        {
            Restart(); // The drum would go on turning, and the trolley through the gate.
        }
    }

    public bool CanTakeBack(Picture? slot) => IsWaiting && clickCount > 0 && srPoints[clickCount - 1] == slot;

    public void TakeBack()
    {
        audioManager?.StartPlayingAudio(0);
        Keep(clickCount - 1);
    }

    protected override void PutToStart()
    {
        base.PutToStart();
        _orders.Clear();
        audioManager?.StopPlayingAudio();
        winText?.Hide();
        Wrong?.Hide();
        Block?.Hide();
    }

    protected override void PutToEnd()
    {
        _isSkipped = true;
        audioManager?.StopPlayingAudio();
        Wrong?.Hide();
        base.PutToEnd();
    }

    protected override void SetOff(Direction order)
    {
        audioManager?.StartPlayingAudio(1);
        Play(order);
    }

    protected override void MissRail(int slot) => Stop(slot);

    protected override void EndElsewhere() => Stop(srPoints.Length - 1);

    protected override void Arrive()
    {
        audioManager?.StopPlayingAudio();
        winText?.Show();
    }

    /// <summary>The trolley jumps and stands, long enough to see where, and which order it was.</summary>
    private void Stop(int slot)
    {
        audioManager?.StopPlayingAudio();
        notes?.StartPlayingAudio(Bump);
        Wrong?.WorldPosition = srPoints[slot].Node.WorldPosition;
        Wrong?.Show();
        Vector2 place = player.Position;
        Move(player.MoveTo(place + new Vector2(0, Jolt), JoltSeconds))
            .Then(() => Move(player.MoveTo(place, StuckSeconds, Ease.OutBounce)).Then(() => Keep(slot)));
    }

    private void Keep(int count)
    {
        TrolleyOrder[] kept = [.. _orders.Take(count)];
        Restart();
        Array.ForEach(kept, Put);
    }

    private void Put(TrolleyOrder order)
    {
        base.ArrowClick(order);
        _orders.Add(order);
    }

    private void Play(Direction order) => notes?.StartPlayingAudio((int)order - 1);
}
