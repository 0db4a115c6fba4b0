using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>
/// The puzzle of the star lamps. Six lamps hang at seven places, which are joined by strings. A tapped lamp slides to the free place if a string leads there.
/// Solved when each lamp hangs at the place that has the lamp's name.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    /// <summary>Name of the only place where no lamp hangs when the puzzle is solved.</summary>
    private const string FreePlace = "Waist";

    private const int GlideSound = 0, PressSound = 1, GlowSound = 2;
    private const float Speed = 5, Reach = 0.2f, ShakeSeconds = 0.4f;

    public Points[] points = [];

    /// <summary>The star lamps. Each has the name of the place where it belongs.</summary>
    public Node[] pieces = [];

    /// <summary>Raised after each move of a lamp, to count it: when the level is played again, the number of moves is limited.</summary>
    public SceneEvent OnLampMoved = new();

    public PuzzleManager PuzzleManager = null!;

    private Node? _lastMoved; // The lamp that was moved last.

    protected internal override PuzzleHost? Host => PuzzleManager;
    protected override string SolvedFlag => "PuzzleHasCompleted";
    protected override int SolvedHint => Hint.Strings;

    /// <summary>Moves the lamp at a place to the free place. If no string joins the two places, the lamp only shakes.</summary>
    public void Press(Points point)
    {
        if (!AcceptsTouch(() => PressAgain(point)) || point.currentObject is not { } lamp)
            return;
        AudioManager?.StartPlayingAudio(PressSound);
        if (Array.Find(points, static other => !other.isFull) is not { } free || !point.connectedPoints.Contains(free))
        {
            lamp.ShakeTurn(ShakeSeconds);
            return;
        }

        AudioManager?.StartPlayingAudio(GlideSound);
        point.glow?.Hide();
        _lastMoved = lamp;
        float seconds = Vector2.Distance(lamp.Position, free.Node.Position) / Speed;
        TrackMove(lamp.MoveTo(free.Node.Position, seconds, Ease.Linear)).Then(Arrive);
    }

    /// <summary>
    /// Repeats a touch that came while a lamp was sliding. It counts for the lamp that hangs there by now, unless that has only just arrived: then the player has
    /// touched a lamp and the place where it should go.
    /// </summary>
    private void PressAgain(Points point)
    {
        if (IsMoving || point.currentObject != _lastMoved)
            Press(point); // While another touch moves a lamp, this one has to wait again.
    }

    protected override void Prepare()
    {
        foreach (Points point in points)
        {
            point.Puzzle = this;
            point.OnClick.Add(() => Press(point));
            point.startObjects = LampAt(point);
        }

        CheckAllPoints();
    }

    protected override void SetInitialState()
    {
        foreach (Points point in points)
            point.startObjects?.Position = point.Node.Position;
        CheckAllPoints();
    }

    protected override void SetSolvedState()
    {
        foreach (Points point in points)
            Array.Find(pieces, lamp => lamp.Name == point.Node.Name)?.Position = point.Node.Position;
        CheckAllPoints();
    }

    protected override float AnimateSkip()
    {
        AudioManager?.StartPlayingAudio(GlowSound); // All lamps begin to glow at once.
        return base.AnimateSkip();
    }

    private void Arrive()
    {
        if (CheckAllPoints())
            AudioManager?.StartPlayingAudio(GlowSound);
        if (Array.TrueForAll(points, static point => point.IsRight || point.Node.Name == FreePlace))
            Solve();
        OnLampMoved.Raise(); // Raised last, so that the last allowed move can still solve the puzzle.
    }

    /// <summary>Finds out which lamp hangs at each place, and lets those glow that hang where they belong.</summary>
    /// <returns>Whether a lamp has begun to glow.</returns>
    private bool CheckAllPoints()
    {
        bool isNew = false;
        foreach (Points point in points)
        {
            bool wasRight = point.IsRight;
            point.currentObject = LampAt(point);
            point.glow?.IsOn = point.IsRight;
            isNew |= point.IsRight && !wasRight;
        }

        return isNew;
    }

    private Node? LampAt(Points point) => Array.Find(pieces, lamp => Vector2.Distance(lamp.Position, point.Node.Position) < Reach);
}

/// <summary>A place for a star lamp. A tap on the place moves the lamp that hangs there, if a string leads to the free place.</summary>
public sealed class Points : Button
{
    /// <summary>The star lamp that hangs at this place now; null if the place is free.</summary>
    public Node? currentObject;

    /// <summary>The star lamp that hangs at this place in the beginning; null if the place is free then.</summary>
    public Node? startObjects;

    /// <summary>Light at this place, shown while the right star lamp hangs here.</summary>
    public Node? glow;

    /// <summary>The places to which a string leads from this one. The scene has to name each string at both its ends.</summary>
    public List<Points> connectedPoints = [];

    public Points() => Sound = null; // The puzzle plays the sounds.

    public bool isFull => currentObject != null;

    /// <summary>Whether this place reacts to a tap. False if no lamp hangs here, unless one may still be on its way.</summary>
    public override bool IsTouchable => (isFull || Puzzle is { IsMoving: true }) && base.IsTouchable;

    internal Manager? Puzzle { get; set; }

    internal bool IsRight => currentObject?.Name == Node.Name;
}
