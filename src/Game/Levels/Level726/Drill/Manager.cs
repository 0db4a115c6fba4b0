using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_726;

/// <summary>The drill: one way over the stones, without lifting the finger. A step out of order, and everybody falls out again.</summary>
public sealed partial class Manager : LevelPuzzle
{
    private const float PulseSeconds = 0.25f;
    private const float Stride = 0.2f; // A quick finger mustn't skip a stone between two frames.

    /// <summary>The layer of the stones.</summary>
    public int Wlayer;

    public Pieces[] pieces = [];

    /// <summary>What tells the order of the steps.</summary>
    public Node? banner;

    /// <summary>Shown when the finish is reached.</summary>
    public Node? winText;

    /// <summary>A stone that lights up.</summary>
    public AudioManager? audioManager;

    /// <summary>Tin men at the rim. One of them jumps for each stone.</summary>
    public Node[] watchers = [];

    private readonly List<Pieces> _way = [];
    private Vector2 _finger;

    public bool isDragging { get; private set; }

    public bool canPlay => IsTouchable;

    protected override string SolvedFlag => "Bg3PuzzleCompleted";
    protected override float CompletionDelaySeconds => 0.5f;

    protected internal override IEnumerable<Node> MustStayVisible =>
        pieces.Select(static piece => piece.Node).Concat(banner == null ? [] : [banner]);

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Whoever begins elsewhere is told how, and shown where to begin.</summary>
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
        Step(piece);
    }

    /// <summary>Follows the finger, also where it went since the last frame.</summary>
    internal void PieceDrag(Vector2 finger)
    {
        int strides = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(_finger, finger) / Stride));
        for (int i = 1; i <= strides && isDragging && canPlay; i++)
            Reach(Vector2.Lerp(_finger, finger, i / (float)strides));
        _finger = finger;
    }

    /// <summary>Whoever only taps the first stone is shown that the way goes on.</summary>
    internal void Release()
    {
        if (!isDragging || !canPlay)
            return;
        if (_way is [{ nextPiece: { } next }])
        {
            next.BtnMove(PulseSeconds);
            ExplainDrawing();
        }

        Restart();
    }

    protected override void SetInitialState()
    {
        foreach (Pieces piece in pieces)
            piece.Light(false);
        _way.Clear();
        isDragging = false;
        winText?.Hide();
    }

    protected override void SetSolvedState()
    {
        foreach (Pieces piece in pieces)
            piece.Light(true);
        winText?.Show();
    }

    private void Reach(Vector2 place)
    {
        if (App.Physics.At(place, Wlayer)?.Node.Get<Pieces>() is not { } piece || _way.Contains(piece))
            return;
        if (piece != _way[^1].nextPiece)
        {
            Restart();
            return;
        }

        Step(piece);
        if (piece.isFinish)
            Win();
    }

    private void Step(Pieces piece)
    {
        piece.Light(true);
        if (watchers.Length > 0)
            Hop(watchers[_way.Count % watchers.Length]);
        _way.Add(piece);
        piece.BtnMove(PulseSeconds);
    }

    private void Win()
    {
        isDragging = false;
        winText?.Show();
        Solve();
    }

    private static void Hop(Node watcher)
    {
        Vector2 floor = watcher.Position;
        watcher.MoveTo(floor + new Vector2(0, 0.25f), 0.12f).Then(() => watcher.MoveTo(floor, 0.14f, Ease.InQuad));
    }
}
