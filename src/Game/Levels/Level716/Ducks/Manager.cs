using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// The duck puzzle: three ducks have to reach their nests. When the player taps a gate, all gates of its colour change: closed ones open, open ones close. Then
/// each duck walks through the first open gate, in the order up, down, left and right, that leads to a free place. Solved when every duck is in its own nest.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float Speed = 5;
    private const float MaxRayLength = 10;

    public Points[] points = [];

    /// <summary>The ducks, in the order in which they choose their next place. A duck can take the place that one before it leaves.</summary>
    public MoveObject[] moveObjects = [];
    public Gate[] gates = [];

    /// <summary>Bit mask of the physics layers in which the gates of the duck puzzle are.</summary>
    public int Wlayer;

    // The pictures of gates that have none of their own.
    public Art? openGate;
    public Art? closeGate;

    /// <summary>Plays sounds by their index. 0: the ducks' steps, repeated while any of them walks.</summary>
    public AudioManager? audioManager;

    /// <summary>Plays sounds by their index. 0: a gate moves; 1: a duck reaches its nest.</summary>
    public AudioManager? audiomanger2;

    protected override string SolvedFlag => "BG2PuzzleHasCompleted";
    protected override int SolvedHint => Hint.Ducks;
    protected override float CompletionDelaySeconds => 0.5f;

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Opens or closes a gate of the duck puzzle and each gate of its colour, and lets the ducks walk. Called when the player taps the gate.</summary>
    public void Tap(Gate gate)
    {
        if (!AcceptsTouch(() => Tap(gate)))
            return;
        Points?[] steps = PredictSteps(gate);
        gate.Toggle();
        gate.Shake();
        gate.connectedGate.ForEach(static connected => connected.Shake());
        audiomanger2?.StartPlayingAudio(0);
        foreach ((MoveObject duck, Points? step) in moveObjects.Zip(steps))
        {
            if (step is not { } next)
                continue;
            duck.Claim(next);
            TrackMove(duck.Walk(Speed)).Then(() => Arrive(duck));
        }

        if (IsMoving)
            PlayWalkSound();
    }

    /// <summary>Finds out where each duck would walk if a gate were tapped.</summary>
    /// <param name="tapped">The gate; null if all gates are to stay as they are.</param>
    /// <returns>The next place of each duck, in the order of <see cref="moveObjects"/>; null for a duck that wouldn't move.</returns>
    public Points?[] PredictSteps(Gate? tapped)
    {
        HashSet<Points> full = [.. points.Where(static point => point.isFull)];
        var steps = new Points?[moveObjects.Length];
        for (int i = 0; i < steps.Length; i++)
        {
            Points from = moveObjects[i].currentPoint;
            steps[i] = from.Neighbours.FirstOrDefault(next => !full.Contains(next) && WillBeOpen(from, next, tapped));
            if (steps[i] is not { } taken)
                continue;
            full.Remove(from);
            full.Add(taken);
        }

        return steps;
    }

    protected override void EachFrame() => PauseWhileCovered(audioManager);

    protected override void SetInitialState()
    {
        StopWalkSound();
        foreach (Points point in points)
            point.isFull = false;
        foreach (MoveObject duck in moveObjects)
            duck.GoToStart();
        foreach (Gate gate in gates)
            gate.GoToStart();
    }

    protected override void SetSolvedState()
    {
        StopWalkSound();
        foreach (MoveObject duck in moveObjects)
        {
            duck.StandStill();
            if (points.FirstOrDefault(point => point.Node.Name == duck.Node.Name) is { } nest)
                duck.Node.WorldPosition = nest.Node.WorldPosition;
        }
    }

    private bool WillBeOpen(Points from, Points to, Gate? tapped)
    {
        Vector2 start = from.Node.WorldPosition;
        return App.Physics.Ray(start, to.Node.WorldPosition - start, MaxRayLength, Wlayer)?.Collider.Node.Get<Gate>() is { } gate
            && gate.isOpen != (tapped?.Moves(gate) ?? false);
    }

    private void Arrive(MoveObject duck)
    {
        if (!IsMoving)
            StopWalkSound();
        if (duck.IsHome)
        {
            duck.Bounce();
            audiomanger2?.StartPlayingAudio(1);
        }

        if (!IsMoving && moveObjects.All(duck => duck.IsHome))
            Solve();
    }

    private void PlayWalkSound()
    {
        audioManager?.audioSource?.Loop = true;
        audioManager?.StartPlayingAudio(0);
    }

    private void StopWalkSound() => audioManager?.audioSource?.Loop = false;
}
