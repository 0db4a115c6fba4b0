using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_729;

/// <summary>Star lamps on strings. One place is always free, and a lamp that hangs beside it can slide there. Each lamp belongs to the place of its name.</summary>
public sealed class Manager : LevelPuzzle
{
    /// <summary>Where the halves of the wolf meet. No lamp belongs there.</summary>
    private const string FreePlace = "Waist";

    private const int GlideSound = 0, PressSound = 1, GlowSound = 2;
    private const float Speed = 5, Reach = 0.2f, ShakeSeconds = 0.4f;

    public Points[] points = [];

    /// <summary>The lamps.</summary>
    public Node[] pieces = [];

    public SceneEvent OnLampMoved = new();

    public PuzzleManager PuzzleManager = null!;
    public new AudioManager? AudioManager;

    private Tween? _refusal; // A lamp that can go nowhere now.

    protected internal override PuzzleHost? Host => PuzzleManager;
    protected override string SolvedFlag => "PuzzleHasCompleted";
    protected override int SolvedHint => Hint.Strings;

    public void Press(Points point)
    {
        if (!IsTouchable || point.currentObject is not { } lamp)
            return;
        AudioManager?.StartPlayingAudio(PressSound);
        if (Array.Find(points, static other => !other.isFull) is not { } free || !point.connectedPoints.Contains(free))
        {
            _refusal?.Finish();
            _refusal = lamp.ShakeTurn(ShakeSeconds);
            return;
        }

        AudioManager?.StartPlayingAudio(GlideSound);
        point.glow?.Hide();
        float seconds = Vector2.Distance(lamp.Position, free.Node.Position) / Speed;
        TrackMove(lamp.MoveTo(free.Node.Position, seconds, Ease.Linear)).Then(Arrive);
    }

    protected override void Prepare()
    {
        foreach (Points point in points)
        {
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

    private void Arrive()
    {
        if (CheckAllPoints())
            AudioManager?.StartPlayingAudio(GlowSound);
        if (Array.TrueForAll(points, static point => point.IsRight || point.Node.Name == FreePlace))
            Solve();
        OnLampMoved.Raise(); // Last: the move that solves it is never one too many.
    }

    /// <returns>Whether another lamp has begun to glow.</returns>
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

/// <summary>A place on the strings.</summary>
public sealed class Points : Button
{
    /// <summary>What hangs here now.</summary>
    public Node? currentObject;

    /// <summary>What hung here in the beginning.</summary>
    public Node? startObjects;

    /// <summary>Shown while the right lamp hangs here.</summary>
    public Node? glow;

    /// <summary>Where the strings lead.</summary>
    public List<Points> connectedPoints = [];

    public Points() => Sound = null; // The board makes the sounds.

    public bool isFull => currentObject != null;

    /// <summary>Where no lamp hangs, there is nothing to push.</summary>
    public override bool IsTouchable => isFull && base.IsTouchable;

    internal bool IsRight => currentObject?.Name == Node.Name;
}
