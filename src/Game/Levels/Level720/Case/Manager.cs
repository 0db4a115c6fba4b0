using System.Numerics;
using Engine;
using Quor_Common;

namespace Quor.Common.Quor_Level_720;

/// <summary>
/// The puzzle of the pearls, which locks a jewel case. The player turns five turntables, which take along the pearls around them. Solved when each of the three
/// pearls is in its own shell, where it glows.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    /// <summary>Bit mask of the physics layers in which the pearls are. By these, the pearls around a turntable and in the shells are found.</summary>
    public int Wlayer;

    /// <summary>The three pearls. The first child of each is its glow.</summary>
    public Node[] balls = [];

    /// <summary>Where the pearls are in the beginning, in the order of <see cref="balls"/>.</summary>
    public Node[] startPoints = [];

    /// <summary>The shells, in the order of the pearls in <see cref="balls"/>. Each has the same name as the pearl that belongs into it.</summary>
    public Node[] endPoints = [];

    /// <summary>
    /// All places where a pearl can lie, including the shells. Each shell has the name of its pearl. Where the names differ, a pearl's glow is hidden.
    /// </summary>
    public Node[] worngPoints = [];

    /// <summary>The five turntables with which the player moves the pearls, in any order.</summary>
    public Pieces[] pieces = [];

    /// <summary>Flag that is saved when the puzzle of the pearls is solved.</summary>
    [Flag(FlagUse.Written)]
    public string SaveString = "";

    /// <summary>Plays sounds by their index. 0: a turntable turns; 1: a pearl gets into its shell.</summary>
    public AudioManager? auido;

    public bool canPlay => IsTouchable;

    protected override string SolvedFlag => SaveString;
    protected override float CompletionDelaySeconds => 0.5f;

    public void CanPlay(bool value) => IsPaused = !value;

    /// <summary>Turns a turntable with the pearls that are its children, and then checks whether the puzzle is solved.</summary>
    /// <param name="degrees">By how much the turntable turns; above 0 is anticlockwise.</param>
    public void RotateSmoothly(float degrees, Node turntable, float seconds)
    {
        auido?.StartPlayingAudio(0);
        TrackMove(turntable.TurnBy(degrees, seconds, Ease.Linear)).Then(() =>
        {
            ShowGlow();
            WinCheck();
        });
    }

    /// <summary>Shows the glow of each pearl that is in its own shell, with a sound if it has just got there, and hides that of the others.</summary>
    public void ShowGlow()
    {
        foreach (Node point in worngPoints)
        {
            if (BallAt(point) is { } ball && ball.Name != point.Name)
                GlowOf(ball).Hide();
        }

        foreach (Node point in endPoints)
        {
            if (BallAt(point) is not { } ball || ball.Name != point.Name || GlowOf(ball).IsOn)
                continue;
            auido?.StartPlayingAudio(1);
            GlowOf(ball).Show();
        }
    }

    /// <summary>Solves the puzzle if all pearls are in their shells.</summary>
    public void WinCheck()
    {
        if (endPoints.All(point => BallAt(point)?.Name == point.Name))
            Solve();
    }

    protected override void SetInitialState()
    {
        foreach (Pieces piece in pieces)
            piece.Node.Turn = 0;
        PutPearls(startPoints, isGlowing: false);
    }

    protected override void SetSolvedState() => PutPearls(endPoints, isGlowing: true);

    private static Node GlowOf(Node ball) => ball.Children[0];

    private Node? BallAt(Node point) => App.Physics.At(point.WorldPosition, Wlayer)?.Node;

    private void PutPearls(Node[] points, bool isGlowing)
    {
        foreach ((Node ball, Node point) in balls.Zip(points))
        {
            ball.SetParent(Node);
            ball.Turn = 0;
            ball.Scale = Vector2.One;
            ball.WorldPosition = point.WorldPosition;
            GlowOf(ball).IsOn = isGlowing;
        }
    }
}
