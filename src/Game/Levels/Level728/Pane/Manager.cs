using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_728;

/// <summary>The broken pane of the dial. Its shards lie beside it at half size, and stay where they fit.</summary>
public sealed class Manager : LevelPuzzle
{
    /// <summary>The layer of the board's points.</summary>
    public int Ex1Layer;

    /// <summary>How fast a shard goes back that doesn't fit, in units per second.</summary>
    public float movingSpeed = 12;

    public Pieces[] pieces = [];

    /// <summary>The points of the board.</summary>
    public Points[] points = [];

    [Flag(FlagUse.Written)] public string saveString = "";

    /// <summary>A shard that is picked up, and one that is placed.</summary>
    public AudioManager? audios;

    /// <summary>A shard may be picked up.</summary>
    public bool canPlay => IsTouchable;

    protected override string SolvedFlag => saveString;

    public void RestartGame() => Restart();

    public void SkipGame() => SkipToEnd();

    public void WinCheck()
    {
        if (Array.TrueForAll(pieces, static piece => piece.isFixed))
            Solve();
    }

    internal void SlideBack(Pieces piece, Vector2 place) =>
        Move(piece.Node.MoveTo(place, Vector2.Distance(piece.Node.Position, place) / movingSpeed, Ease.Linear)).Then(piece.Rest);

    protected override void PutToStart()
    {
        foreach (Points point in points)
            point.isEmpty = true;
        foreach (Pieces piece in pieces)
            piece.PutBack();
    }

    protected override void PutToEnd()
    {
        foreach (Pieces piece in pieces)
            piece.PutHome();
    }

    protected override void Prepare() => PutToStart();

    /// <summary>Who leaves finds the shards beside the pane again.</summary>
    protected override void Disabled() => Restart();
}
