using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Three ducks on their way to their nests. Whenever a gate moves, each duck takes one step: through the first open gate that leads to a free place.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const int HintId = 29;
    private const float Speed = 5;
    private const float LongestStep = 10;
    private const float LiftSeconds = 0.35f;

    public Points[] points = [];

    /// <summary>In the order in which they walk.</summary>
    public MoveObject[] moveObjects = [];
    public Gate[] gates = [];

    /// <summary>The gates' layers, and nothing else's.</summary>
    public int Wlayer;

    public Art? openGate;
    public Art? closeGate;
    public PuzzleManager? puzzleManager;

    /// <summary>The window is open, and no page covers it.</summary>
    public bool canPlay;

    /// <summary>Webbed feet.</summary>
    public AudioManager? audioManager;

    /// <summary>A gate, and a duck that has come home.</summary>
    public AudioManager? audiomanger2;

    protected override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "BG2PuzzleHasCompleted";
    protected override float FinishSeconds => 0.5f;

    public void CanPlay(bool value) => canPlay = value;

    public void RestartGame() => Restart();

    public void SkipGame()
    {
        Hints?.CompleteGivenHints(HintId);
        SkipToEnd();
    }

    public void Tap(Gate gate)
    {
        if (!canPlay || !IsTouchable)
            return;
        gate.Flip();
        gate.Rattle();
        gate.connectedGate.ForEach(static tied => tied.Rattle());
        audiomanger2?.StartPlayingAudio(0);
        foreach (MoveObject duck in moveObjects)
        {
            if (FindWay(duck) is not { } next)
                continue;
            duck.Claim(next);
            Move(duck.Walk(Speed)).Then(() => Arrive(duck));
        }

        if (IsMoving)
            PlayFeet();
    }

    /// <summary>Where a duck would go now, if anywhere.</summary>
    public Points? FindWay(MoveObject duck) => duck.currentPoint.allPoints.FirstOrDefault(next => !next.isFull && IsOpenTo(duck.currentPoint, next));

    protected override void PutToStart()
    {
        StopFeet();
        foreach (Points point in points)
            point.isFull = false;
        foreach (MoveObject duck in moveObjects)
            duck.GoToStart();
        foreach (Gate gate in gates)
            gate.GoToStart();
    }

    protected override void PutToEnd()
    {
        StopFeet();
        foreach (MoveObject duck in moveObjects)
        {
            duck.StandStill();
            if (points.FirstOrDefault(point => point.Node.Name == duck.Node.Name) is { } nest)
                duck.Node.MoveToWorld(nest.Node.WorldPosition, LiftSeconds);
        }
    }

    private bool IsOpenTo(Points from, Points to)
    {
        Vector2 start = from.Node.WorldPosition;
        return App.Physics.Ray(start, to.Node.WorldPosition - start, LongestStep, Wlayer)?.Collider.Node.Get<Gate>() is { isOpen: true };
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

        if (IsMoving || !moveObjects.All(duck => duck.IsHome))
            return;
        Hints?.CompleteGivenHints(HintId);
        Solve();
    }

    private void PlayFeet()
    {
        audioManager?.audioSource?.Loop = true;
        audioManager?.StartPlayingAudio(0);
    }

    private void StopFeet() => audioManager?.audioSource?.Loop = false;
}
