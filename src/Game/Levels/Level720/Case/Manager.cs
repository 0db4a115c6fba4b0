using System.Numerics;
using Engine;
using Quor_Common;

namespace Quor.Common.Quor_Level_720;

/// <summary>Pearls lie between turntables, and each belongs into the shell that bears its name. A pearl that is home glows.</summary>
public sealed class Manager : LevelPuzzle
{
    /// <summary>The pearls' layers, and nothing else's.</summary>
    public int Wlayer;

    /// <summary>Each begins at the start point with its number, and belongs to the end point with its number.</summary>
    public Node[] balls = [];
    public Node[] startPoints = [];
    public Node[] endPoints = [];

    /// <summary>Where pearls of other names stop glowing.</summary>
    public Node[] worngPoints = [];

    public Pieces[] pieces = [];

    /// <summary>Remembers that all pearls are home.</summary>
    [Flag(FlagUse.Written)] public string SaveString = "";

    /// <summary>A turntable, and a pearl that has come home.</summary>
    public AudioManager? auido;

    public bool canPlay => IsTouchable;

    protected override string SolvedFlag => SaveString;
    protected override float CompletionDelaySeconds => 0.5f;

    public void CanPlay(bool value) => IsPaused = !value;

    public void RotateSmoothly(float degrees, Node piece, float seconds)
    {
        auido?.StartPlayingAudio(0);
        TrackMove(piece.TurnBy(degrees, seconds, Ease.Linear)).Then(() =>
        {
            ShowGlow();
            WinCheck();
        });
    }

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

    public void WinCheck()
    {
        if (endPoints.All(point => BallAt(point)?.Name == point.Name))
            Solve();
    }

    protected override void SetInitialState()
    {
        foreach (Pieces piece in pieces)
            piece.Node.Turn = 0;
        Put(startPoints, isHome: false);
    }

    protected override void SetSolvedState() => Put(endPoints, isHome: true);

    private static Node GlowOf(Node ball) => ball.Children[0];

    private Node? BallAt(Node point) => App.Physics.At(point.WorldPosition, Wlayer)?.Node;

    private void Put(Node[] points, bool isHome)
    {
        foreach ((Node ball, Node point) in balls.Zip(points))
        {
            ball.SetParent(Node);
            ball.Turn = 0;
            ball.Scale = Vector2.One;
            ball.WorldPosition = point.WorldPosition;
            GlowOf(ball).IsOn = isHome;
        }
    }
}
