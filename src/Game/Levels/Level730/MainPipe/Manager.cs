using System.Numerics;
using Engine;
using Quor_Common;

namespace Quor.Common.Quor_Level_730;

/// <summary>
/// Pieces of pipe, and a boot, on tracks that cross. An arrow moves all that lies on its track by one place, if the first place is free.
/// Each piece of pipe belongs to the place of its name.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const float Speed = 5, Reach = 0.2f;

    public Points[] points = [];
    public Arrows[] arrows = [];

    /// <summary>The places that must hold the piece of their name.</summary>
    public Points[] checkPoints = [];

    /// <summary>The pieces.</summary>
    public Node[] Pieces = [];

    public PuzzleManager puzzleManager = null!;
    public AudioManager? audioManager;

    protected internal override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "BG3PuzzleHasCompleted";
    protected override int SolvedHint => Quor_Common.Quor_Level_730.Hint.MainJoined;

    public void Press(Arrows arrow)
    {
        if (!IsTouchable)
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
        foreach (Points point in points)
            point.startObject?.Position = point.Node.Position;
        FindPieces();
    }

    /// <summary>The boot is out of the way, and all pipes are where they belong.</summary>
    protected override void SetSolvedState()
    {
        Queue<Points> free = new(points.Except(checkPoints));
        foreach (Node piece in Pieces)
            piece.Position = (Array.Find(checkPoints, point => point.Node.Name == piece.Name) ?? free.Dequeue()).Node.Position;
        FindPieces();
    }

    /// <summary>Several pieces may move at once; the last one to arrive counts.</summary>
    private void Arrive()
    {
        if (IsMoving)
            return;
        FindPieces();
        if (Array.TrueForAll(checkPoints, static point => point.currentObject?.Name == point.Node.Name))
            Solve();
    }

    private void FindPieces()
    {
        foreach (Points point in points)
            point.currentObject = Array.Find(Pieces, piece => Vector2.Distance(piece.Position, point.Node.Position) < Reach);
    }
}
