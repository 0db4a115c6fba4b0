using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_735;

/// <summary>
/// The puzzle of the last act. On a floor full of soap lie the halves of pairs, such as two gloves. The player lets them slide; each slides until something
/// stops it, and where it stops beside its other half, both disappear. Solved when three such scenes are empty. Each scene allows a certain number of moves;
/// when they are used up, the puzzle begins again with the first scene.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const int SelectSound = 0, SlideSound = 1, NextSceneSound = 2;
    private const float Speed = 5;
    private const float LeavingSeconds = 0.6f;

    // For each of the three scenes: the object that holds it, its places, its pieces, and how many moves it allows.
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

    // A lamp for each scene, and the lamp's picture for scenes that are solved (crtGlow) and for those that aren't yet (wrongGlow).
    public Picture st1Glow = null!;
    public Picture st2Glow = null!;
    public Picture st3Glow = null!;
    public Art? crtGlow;
    public Art? wrongGlow;

    // The arrows beside the selected piece. Each is shown if the piece can slide in its direction.
    public Node upArrow = null!;
    public Node downArrow = null!;
    public Node LeftArrow = null!;
    public Node rightArrow = null!;

    // The counter of moves: the pictures of the digits 0 to 9, and where the units and the tens are shown.
    public Art[] numberSprites = [];
    public Picture num1 = null!;
    public Picture num2 = null!;

    public AudioManager? audioManager;
    public PuzzleManager puzzleManager = null!;

    private Setting[] _scenes = [];

    /// <summary>Which of the three scenes of the last act's puzzle is being played: 0, 1 or 2. Each scene has its own floor and pieces.</summary>
    public int Stage { get; private set; }

    /// <summary>How many moves the player has used since the present <see cref="Stage"/> began. Each allows only a certain number.</summary>
    public int moveCount { get; private set; }

    /// <summary>The piece that slides when the player taps an arrow of the last act's puzzle; null if none is selected.</summary>
    public Pieces? selectedPiece { get; private set; }

    /// <summary>Whether a piece can slide over the soapy floor now: nothing else is moving, and the puzzle is neither paused nor solved.</summary>
    public bool canPlay => IsTouchable;

    protected internal override PuzzleHost? Host => puzzleManager;
    protected override string SolvedFlag => "puzzleHasCompleted";
    protected override int SolvedHint => Hint.LastAct;

    protected internal override IEnumerable<Node> MustStayVisible =>
    [
        st1Glow.Node, st2Glow.Node, st3Glow.Node, num1.Node, num2.Node,
        .. (Stage switch { 0 => st1Points, 1 => st2Points, _ => st3Points }).Select(static place => place.Node),
    ];

    /// <summary>
    /// The four arrows, each with the place beside the selected piece to which it points. The place may be occupied; it is null at the board's edge, and if no
    /// piece is selected.
    /// </summary>
    private IEnumerable<(Node Arrow, Points? Place)> Ways =>
    [
        (upArrow, selectedPiece?.currentPoint.up),
        (downArrow, selectedPiece?.currentPoint.down),
        (LeftArrow, selectedPiece?.currentPoint.left),
        (rightArrow, selectedPiece?.currentPoint.right),
    ];

    /// <summary>Continues the puzzle, or pauses it.</summary>
    /// <param name="value">False pauses it.</param>
    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Selects a piece, and lets it slide. While another piece is moving, this is put off until that one has stopped.</summary>
    /// <param name="way">Direction in which the piece slides, if the next place there is free. Null only selects the piece.</param>
    public void Choose(Pieces piece, Direction? way = null)
    {
        if (piece.isCrt || !AcceptsTouch(() => Choose(piece, way)))
            return;
        if (way == null || selectedPiece != piece)
            Select(piece);
        if (way is { } to && piece.currentPoint.Neighbour(to) is { isFull: false })
            ArrowClick(to);
    }

    public void Select(Pieces piece)
    {
        audioManager?.StartPlayingAudio(SelectSound);
        selectedPiece = piece;
        ShowArrow();
    }

    /// <summary>Lets the selected piece slide in a direction until something stops it. This counts as a move, even if the piece can't move at all.</summary>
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
        audioManager?.StartPlayingAudio(SlideSound);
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

    /// <summary>Lets a piece disappear with its other half, if that lies beside it. Called when the piece has stopped.</summary>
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

    /// <summary>Lets a piece disappear, and frees its place.</summary>
    /// <param name="then">Called when the piece has faded out; has to hide it.</param>
    private void Leave(Pieces piece, Action then)
    {
        piece.isCrt = true;
        piece.currentPoint.currentPiece = null;
        TrackMove(piece.Node.FadeTo(0, LeavingSeconds)).Then(then);
    }

    /// <summary>
    /// Continues the last act's puzzle after a move. If all pieces of the present one of its three scenes have disappeared, opens the next. If not, and all
    /// moves are used up, begins the puzzle again.
    /// </summary>
    private void GoOn()
    {
        Setting scene = _scenes[Stage];
        if (Array.TrueForAll(scene.Cast, static piece => piece.isCrt))
        {
            if (Stage < _scenes.Length - 1)
                audioManager?.StartPlayingAudio(NextSceneSound);
            Open(Stage + 1);
        }
        else if (moveCount >= scene.Limit)
        {
            BaseLevelManager.ShowAlphaText("Moves_Title");
            Restart();
        }
    }

    /// <summary>Opens one of the three scenes of the last act's puzzle, or solves it after the last one.</summary>
    /// <param name="stage">Index of the scene; 3 if all are over.</param>
    private void Open(int stage)
    {
        for (int i = 0; i < _scenes.Length; i++)
        {
            _scenes[i].Root.IsOn = i == Math.Min(stage, _scenes.Length - 1);
            _scenes[i].Lamp.Art = i < stage ? crtGlow : wrongGlow;
        }

        selectedPiece = null;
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
