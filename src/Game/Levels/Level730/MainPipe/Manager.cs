using System.Numerics;
using Engine;
using Quor_Common;

namespace Quor.Common.Quor_Level_730;

/// <summary>
/// The puzzle of the main pipe. Three pieces of pipe and a boot lie on tracks that cross. A tap on an arrow moves everything on its track by one place towards
/// the arrow, if the place beside the arrow is free. Solved when each piece of pipe lies at the place that has the piece's name.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float Speed = 5, Reach = 0.2f;

    /// <summary>All places on the tracks of the main pipe's puzzle.</summary>
    public Points[] points = [];
    public Arrows[] arrows = [];

    /// <summary>The places where the three pieces of pipe belong, in any order. Each place has the name of its piece.</summary>
    public Points[] checkPoints = [];

    /// <summary>The three pieces of the main pipe, and the boot that lies in their way. In any order.</summary>
    public Node[] Pieces = [];

    /// <summary>The glows on the places of the three pieces of pipe, shown when the puzzle is solved.</summary>
    public Node? winText;

    public PuzzleManager puzzleManager = null!;
    public AudioManager? audioManager;

    protected internal override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "BG3PuzzleHasCompleted";
    protected override int SolvedHint => Quor_Common.Quor_Level_730.Hint.MainJoined;
    protected override float CompletionDelaySeconds => 0.6f;

    public void Press(Arrows arrow)
    {
        if (!AcceptsTouch(() => Press(arrow)))
            return;
        arrow.Node.PunchScale(strength: -0.1f);
        Points[] track = arrow.points;
        if (track[0].currentObject != null)
        {
            audioManager?.StartPlayingAudio(Arrows.StuckSound);
            return;
        }

        audioManager?.StartPlayingAudio(Arrows.ShiftSound);
        for (int i = 1; i < track.Length; i++)
        {
            if (track[i].currentObject is not { } piece)
                continue;
            Vector2 goal = track[i - 1].Node.Position;
            TrackMove(piece.MoveTo(goal, Vector2.Distance(piece.Position, goal) / Speed, Ease.Linear)).Then(Arrive);
        }
    }

    protected override void Prepare()
    {
        foreach (Arrows arrow in arrows)
            arrow.OnClick.Add(() => Press(arrow));
        FindPieces();
        foreach (Points point in points)
            point.startObject = point.currentObject;
    }

    protected override void SetInitialState()
    {
        winText?.Hide();
        foreach (Points point in points)
            point.startObject?.Position = point.Node.Position;
        FindPieces();
    }

    /// <summary>Puts the pieces of pipe where they belong, and the boot to a place where none of them does.</summary>
    protected override void SetSolvedState()
    {
        Queue<Points> free = new(points.Except(checkPoints));
        foreach (Node piece in Pieces)
            piece.Position = (Array.Find(checkPoints, point => point.Node.Name == piece.Name) ?? free.Dequeue()).Node.Position;
        FindPieces();
        winText?.Show();
    }

    /// <summary>
    /// Checks whether the puzzle is solved. Called for each piece of pipe that has reached its next place; does nothing while others are still moving.
    /// </summary>
    private void Arrive()
    {
        if (IsMoving)
            return;
        FindPieces();
        if (!Array.TrueForAll(checkPoints, static point => point.currentObject?.Name == point.Node.Name))
            return;
        winText?.Show();
        Solve();
    }

    /// <summary>Finds out which piece of pipe, or the boot, lies at each place, and sets <see cref="Points.currentObject"/>.</summary>
    private void FindPieces()
    {
        foreach (Points point in points)
            point.currentObject = Array.Find(Pieces, piece => Vector2.Distance(piece.Position, point.Node.Position) < Reach);
    }
}
