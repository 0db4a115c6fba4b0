using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Three ducks on their way to their nests. Whenever a gate moves, each duck takes one step: through the first open gate that leads to a free place.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float Speed = 5;
    private const float LongestStep = 10;

    public Points[] points = [];

    /// <summary>In the order in which they walk.</summary>
    public MoveObject[] moveObjects = [];
    public Gate[] gates = [];

    /// <summary>The gates' layers, and nothing else's.</summary>
    public int Wlayer;

    public Art? openGate;
    public Art? closeGate;

    /// <summary>Webbed feet.</summary>
    public AudioManager? audioManager;

    /// <summary>A gate, and a duck that has come home.</summary>
    public AudioManager? audiomanger2;

    protected override string SolvedFlag => "BG2PuzzleHasCompleted";
    protected override int SolvedHint => Hint.Ducks;
    protected override float CompletionDelaySeconds => 0.5f;

    /// <summary>The next touch of a gate counts.</summary>
    public bool AcceptsInput => IsTouchable;

    public void CanPlay(bool value) => IsPaused = !value;

    public void Tap(Gate gate)
    {
        if (!AcceptsInput)
            return;
        Points?[] steps = Foresee(gate);
        gate.Flip();
        gate.Rattle();
        gate.connectedGate.ForEach(static tied => tied.Rattle());
        audiomanger2?.StartPlayingAudio(0);
        foreach ((MoveObject duck, Points? step) in moveObjects.Zip(steps))
        {
            if (step is not { } next)
                continue;
            duck.Claim(next);
            TrackMove(duck.Walk(Speed)).Then(() => Arrive(duck));
        }

        if (IsMoving)
            PlayFeet();
    }

    /// <summary>Where each duck will go if a gate is touched, or one that none of them minds. Who stays where it is has no step.</summary>
    public Points?[] Foresee(Gate? touched)
    {
        HashSet<Points> full = [.. points.Where(static point => point.isFull)];
        var steps = new Points?[moveObjects.Length];
        for (int i = 0; i < steps.Length; i++)
        {
            Points from = moveObjects[i].currentPoint;
            steps[i] = from.Neighbours.FirstOrDefault(next => !full.Contains(next) && WillBeOpen(from, next, touched));
            if (steps[i] is not { } taken)
                continue;
            full.Remove(from);
            full.Add(taken);
        }

        return steps;
    }

    protected override void SetInitialState()
    {
        StopFeet();
        foreach (Points point in points)
            point.isFull = false;
        foreach (MoveObject duck in moveObjects)
            duck.GoToStart();
        foreach (Gate gate in gates)
            gate.GoToStart();
    }

    protected override void SetSolvedState()
    {
        StopFeet();
        foreach (MoveObject duck in moveObjects)
        {
            duck.StandStill();
            if (points.FirstOrDefault(point => point.Node.Name == duck.Node.Name) is { } nest)
                duck.Node.WorldPosition = nest.Node.WorldPosition;
        }
    }

    private bool WillBeOpen(Points from, Points to, Gate? touched)
    {
        Vector2 start = from.Node.WorldPosition;
        return App.Physics.Ray(start, to.Node.WorldPosition - start, LongestStep, Wlayer)?.Collider.Node.Get<Gate>() is { } gate
            && gate.isOpen != (touched?.IsTiedTo(gate) ?? false);
    }

    private void Arrive(MoveObject duck)
    {
        if (!IsMoving)
            StopFeet();
        if (duck.IsHome)
        {
            duck.Settle();
            audiomanger2?.StartPlayingAudio(1);
        }

        if (!IsMoving && moveObjects.All(duck => duck.IsHome))
            Solve();
    }

    private void PlayFeet()
    {
        audioManager?.audioSource?.Loop = true;
        audioManager?.StartPlayingAudio(0);
    }

    private void StopFeet() => audioManager?.audioSource?.Loop = false;
}
