using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG1;

/// <summary>Heavy plates on the deck, which slide from one place to the next. The hatch opens when one lies on each of its pins.</summary>
public sealed class SavePoints : LevelPuzzle
{
    private const float Speed = 5;

    /// <summary>The places, by their numbers.</summary>
    public Wayobserver[] grids = [];

    /// <summary>Where each of them is.</summary>
    public Node[] points = [];
    public Movable[] Playebles = [];

    /// <summary>The places with a pin.</summary>
    public Node[] SaveParent1 = [];
    public AudioManager? audioManager;

    /// <summary>The next touch of a plate counts.</summary>
    public bool IsWaiting => IsTouchable;

    protected override string SolvedFlag => "customsol_1_completed";

    public void SkipPuzzle() => SkipToEnd();

    public void ResetSolving() => Restart();

    /// <summary>Plates never push each other, and never jump.</summary>
    public void MoveTile(Movable tile, Swipe swipe)
    {
        int next = grids[tile.curPos].Next(swipe);
        if (!IsWaiting || next == -1 || Array.Exists(Playebles, other => other.curPos == next))
            return;
        tile.curPos = next;
        audioManager?.StartPlayingAudio(0);
        Vector2 place = points[next].Position;
        Move(tile.Node.MoveTo(place, Vector2.Distance(place, tile.Node.Position) / Speed, Ease.Linear)).Then(PuzzleCheckFun);
    }

    protected override void PutToStart()
    {
        foreach (Movable tile in Playebles)
            Put(tile, tile.Start);
    }

    protected override void PutToEnd()
    {
        for (int i = 0; i < SaveParent1.Length; i++)
            Put(Playebles[i], Array.IndexOf(points, SaveParent1[i]));
    }

    /// <summary>Who leaves finds the plates in a heap again.</summary>
    protected override void Disabled() => Restart();

    private void Put(Movable tile, int place)
    {
        tile.curPos = place;
        tile.Node.Position = points[place].Position;
    }

    private void PuzzleCheckFun()
    {
        if (Array.TrueForAll(SaveParent1, pin => Array.Exists(Playebles, tile => points[tile.curPos] == pin)))
            Solve();
    }
}
