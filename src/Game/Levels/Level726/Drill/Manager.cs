using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>
/// The puzzle in which the player draws a path over painted stones in one go. The stones show a left boot, a right boot or both, and have to be passed in this
/// order, again and again. A wrong stone resets the puzzle; it is solved when the path reaches the last stone.
/// </summary>
public sealed partial class Manager : LevelPuzzle
{
    private const float PulseSeconds = 0.25f;
    private const float CheckDistance = 0.2f; // The finger's way between two frames is checked at points so far apart, so that a quick finger skips no stone.

    /// <summary>Bit mask of the physics layer in which the painted stones are.</summary>
    public int Wlayer;

    /// <summary>All painted stones, in any order.</summary>
    public Pieces[] pieces = [];

    /// <summary>The banner over the painted stones, which shows the order of the boots. Remarks are shown where they don't cover it.</summary>
    public Node? banner;

    /// <summary>A glow that is shown when the path has reached the last stone.</summary>
    public Node? winText;

    /// <summary>Sounds of the painted stones. 0: a stone lights up, or is pointed out to the player; 1: a stone is wrong.</summary>
    public AudioManager? audioManager;

    /// <summary>The tin men beside the board. At each stone of the path, the next one of them jumps; after the last, the first again.</summary>
    public Node[] watchers = [];

    private readonly List<Pieces> _path = [];
    private Vector2[] _floors = []; // Where each of the watchers stands.
    private Vector2 _finger;

    /// <summary>Whether the player is drawing a path over the painted stones.</summary>
    public bool isDragging { get; private set; }

    /// <summary>Whether the player can draw a path over the painted stones now.</summary>
    public bool canPlay => IsTouchable;

    protected override string SolvedFlag => "Bg3PuzzleCompleted";
    protected override float CompletionDelaySeconds => 0.5f;

    protected internal override IEnumerable<Node> MustStayVisible =>
        pieces.Select(static piece => piece.Node).Concat(banner == null ? [] : [banner]);

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Begins the path if the player presses its first stone. At any other one, explains how to draw, and points out the first stone.</summary>
    /// <param name="finger">Where the finger is, in units from the middle of the screen.</param>
    internal void Press(Pieces piece, Vector2 finger)
    {
        if (!canPlay)
            return;
        Restart();
        if (!piece.isStart)
        {
            pieces.First(static stone => stone.isStart).BtnMove(PulseSeconds);
            ExplainDrawing();
            return;
        }

        audioManager?.StartPlayingAudio(0);
        isDragging = true;
        _finger = finger;
        AddStone(piece);
    }

    /// <summary>Continues the path to the finger, over all stones that it has passed since the last frame.</summary>
    /// <param name="finger">Where the finger is, in units from the middle of the screen.</param>
    internal void PieceDrag(Vector2 finger)
    {
        int checks = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(_finger, finger) / CheckDistance));
        for (int i = 1; i <= checks && isDragging && canPlay; i++)
            CheckPoint(Vector2.Lerp(_finger, finger, i / (float)checks));
        _finger = finger;
    }

    /// <summary>
    /// Resets the puzzle when the player lifts the finger before the end. If they only tapped the first stone, explains how to draw, and points out the second
    /// one.
    /// </summary>
    internal void Release()
    {
        if (!isDragging || !canPlay)
            return;
        if (_path is [{ nextPiece: { } next }])
        {
            next.BtnMove(PulseSeconds);
            ExplainDrawing();
        }

        Restart();
    }

    protected override void Prepare() => _floors = [.. watchers.Select(static watcher => watcher.Position)];

    protected override void SetInitialState()
    {
        foreach (Pieces piece in pieces)
            piece.Light(false);
        _path.Clear();
        isDragging = false;
        winText?.Hide();
    }

    protected override void SetSolvedState()
    {
        foreach (Pieces piece in pieces)
            piece.Light(true);
        winText?.Show();
    }

    /// <summary>Resets the puzzle when its window closes while the player is drawing, unless it is solved.</summary>
    protected override void Disabled() => Leave();

    /// <summary>
    /// Adds the stone at a point to the path, unless there is none, or the path has it already. If it is the wrong one, resets the puzzle and shakes the stone.
    /// If it is the last one, solves the puzzle.
    /// </summary>
    /// <param name="place">A point of the scene's world.</param>
    private void CheckPoint(Vector2 place)
    {
        if (App.Physics.At(place, Wlayer)?.Node.Get<Pieces>() is not { } piece || _path.Contains(piece))
            return;
        if (piece != _path[^1].nextPiece)
        {
            Restart();
            piece.Shake();
            return;
        }

        AddStone(piece);
        if (piece.isFinish)
            Win();
    }

    private void AddStone(Pieces piece)
    {
        piece.Light(true);
        if (watchers.Length > 0)
            Jump(_path.Count % watchers.Length);
        _path.Add(piece);
        piece.BtnMove(PulseSeconds);
    }

    private void Win()
    {
        isDragging = false;
        winText?.Show();
        Solve();
    }

    private void Jump(int watcher)
    {
        Vector2 floor = _floors[watcher];
        watchers[watcher].MoveTo(floor + new Vector2(0, 0.25f), 0.12f).Then(() => watchers[watcher].MoveTo(floor, 0.14f, Ease.InQuad));
    }
}
