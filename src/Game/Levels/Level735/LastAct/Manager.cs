using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The last act of the play: everything finds its other half, on a floor full of soap. Who sets off slides until something stops him.
/// Three scenes follow each other, each with a limit of moves; who reaches it begins the act anew.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const int Selected = 0, Slides = 1, NextScene = 2;
    private const float Speed = 5;
    private const float LeavingSeconds = 0.6f;

    // The three scenes: all that belongs to them, their places, who is in them, and how many moves they may take.
    public Node st1 = null!;
    public Node st2 = null!;
    public Node st3 = null!;
    public Points[] st1Points = [];
    public Points[] st2Points = [];
    public Points[] st3Points = [];
    public Pieces[] st1Pieces = [];
    public Pieces[] st2Pieces = [];
    public Pieces[] st3Pieces = [];
    public int st1Count;
    public int st2Count;
    public int st3Count;

    // A lamp for each scene.
    public Picture st1Glow = null!;
    public Picture st2Glow = null!;
    public Picture st3Glow = null!;
    public Art? crtGlow;
    public Art? wrongGlow;

    public Node upArrow = null!;
    public Node downArrow = null!;
    public Node LeftArrow = null!;
    public Node rightArrow = null!;

    // The counter of moves: units and tens.
    public Art[] numberSprites = [];
    public Picture num1 = null!;
    public Picture num2 = null!;

    public AudioManager? audioManager;
    public PuzzleManager puzzleManager = null!;

    private Setting[] _scenes = [];

    // What the player asked for while a piece was sliding; done when it has arrived. The way is null for a touch without a drag.
    private (Pieces Piece, Direction? Way)? _waiting;

    /// <summary>The scene that is played, counted from 0.</summary>
    public int Stage { get; private set; }

    /// <summary>Moves in this scene.</summary>
    public int moveCount { get; private set; }

    public Pieces? selectedPiece { get; private set; }

    /// <summary>Pieces and arrows take touches.</summary>
    public bool canPlay => IsTouchable;

    protected internal override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "puzzleHasCompleted";
    protected override int SolvedHint => Hint.LastAct;

    protected internal override IEnumerable<Node> MustStayVisible =>
        (Stage switch { 0 => st1Pieces, 1 => st2Pieces, _ => st3Pieces }).Where(static piece => !piece.isCrt).Select(static piece => piece.Node);

    private IEnumerable<(Node Arrow, Points? Place)> Ways =>
    [
        (upArrow, selectedPiece?.currentPoint.up),
        (downArrow, selectedPiece?.currentPoint.down),
        (LeftArrow, selectedPiece?.currentPoint.left),
        (rightArrow, selectedPiece?.currentPoint.right),
    ];

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Selects a piece and, if a free way is given, lets it slide there. While another piece is moving, this waits until that one has arrived.</summary>
    public void Choose(Pieces piece, Direction? way = null)
    {
        if (IsMoving)
        {
            _waiting = (piece, way);
            return;
        }

        if (!canPlay || piece.isCrt)
            return;
        if (way == null || selectedPiece != piece)
            Select(piece);
        if (way is { } to && piece.currentPoint.Neighbour(to) is { isFull: false })
            ArrowClick(to);
    }

    public void Select(Pieces piece)
    {
        audioManager?.StartPlayingAudio(Selected);
        selectedPiece = piece;
        ShowArrow();
    }

    public void ArrowClick(Direction dir)
    {
        if (!canPlay || selectedPiece is not { } piece)
            return;
        moveCount++;
        ShowMoves();
        Points from = piece.currentPoint, to = from;
        while (to.Neighbour(dir) is { isFull: false } next)
            to = next;
        if (to == from)
            return;

        HideArrow();
        audioManager?.StartPlayingAudio(Slides);
        from.currentPiece = null;
        to.currentPiece = piece;
        piece.currentPoint = to;
        Vector2 place = to.Node.WorldPosition;
        TrackMove(piece.Node.MoveToWorld(place, Vector2.Distance(piece.Node.WorldPosition, place) / Speed, Ease.Linear)).Then(() => Arrive(piece));
    }

    protected override void Prepare()
    {
        _scenes =
        [
            new Setting(st1, st1Points, st1Pieces, st1Count, st1Glow),
            new Setting(st2, st2Points, st2Pieces, st2Count, st2Glow),
            new Setting(st3, st3Points, st3Pieces, st3Count, st3Glow),
        ];
        SetInitialState();
    }

    protected override void SetInitialState()
    {
        foreach (Setting scene in _scenes)
        {
            Array.ForEach(scene.Places, static place => place.currentPiece = null);
            foreach (Pieces piece in scene.Cast)
            {
                piece.isCrt = false;
                piece.currentPoint = piece.startPoint;
                piece.startPoint.currentPiece = piece;
                piece.Node.WorldPosition = piece.startPoint.Node.WorldPosition;
                piece.Node.Alpha = 1;
                piece.Node.Show();
            }
        }

        Open(0);
    }

    protected override void SetSolvedState()
    {
        foreach (Pieces piece in _scenes.SelectMany(static scene => scene.Cast))
        {
            piece.isCrt = true;
            piece.Node.Hide();
        }

        Open(_scenes.Length);
    }

    /// <summary>Beside its other half, it leaves with it. It may find several at once.</summary>
    private void Arrive(Pieces piece)
    {
        selectedPiece = null;
        Pieces[] partners = [.. piece.currentPoint.Neighbours.Select(static place => place.currentPiece).OfType<Pieces>().Where(other => other.Node.Name == piece.Node.Name)];
        if (partners.Length == 0)
        {
            GoOn();
            return;
        }

        foreach (Pieces leaving in partners)
            Leave(leaving, leaving.Node.Hide);
        Leave(piece, () =>
        {
            piece.Node.Hide();
            GoOn();
        });
    }

    private void Leave(Pieces piece, Action then)
    {
        piece.isCrt = true;
        piece.currentPoint.currentPiece = null;
        TrackMove(piece.Node.FadeTo(0, LeavingSeconds)).Then(then);
    }

    /// <summary>A solved scene leads to the next one, even with its last move.</summary>
    private void GoOn()
    {
        Setting scene = _scenes[Stage];
        if (Array.TrueForAll(scene.Cast, static piece => piece.isCrt))
        {
            if (Stage < _scenes.Length - 1)
                audioManager?.StartPlayingAudio(NextScene);
            Open(Stage + 1);
        }
        else if (moveCount >= scene.Limit)
        {
            BaseLevelManager.ShowAlphaText("Moves_Title");
            Restart();
        }
        else if (_waiting is { } next)
        {
            _waiting = null;
            Choose(next.Piece, next.Way);
        }
    }

    /// <param name="stage">One past the last when all are over.</param>
    private void Open(int stage)
    {
        for (int i = 0; i < _scenes.Length; i++)
        {
            _scenes[i].Root.IsOn = i == Math.Min(stage, _scenes.Length - 1);
            _scenes[i].Lamp.Art = i < stage ? crtGlow : wrongGlow;
        }

        selectedPiece = null;
        _waiting = null;
        HideArrow();
        if (stage == _scenes.Length)
        {
            Solve();
            return;
        }

        Stage = stage;
        moveCount = 0;
        ShowMoves();
    }

    private void ShowMoves()
    {
        num1.Art = numberSprites[moveCount % 10];
        num2.Art = numberSprites[moveCount / 10];
    }

    private void ShowArrow()
    {
        foreach ((Node arrow, Points? place) in Ways)
        {
            arrow.IsOn = place is { isFull: false };
            if (arrow.IsOn)
                arrow.WorldPosition = place!.Node.WorldPosition;
        }
    }

    private void HideArrow()
    {
        foreach ((Node arrow, _) in Ways)
            arrow.Hide();
    }

    private sealed record Setting(Node Root, Points[] Places, Pieces[] Cast, int Limit, Picture Lamp);
}
