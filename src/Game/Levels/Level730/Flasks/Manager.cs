using System.Numerics;
using Engine;
using Quor_Common;

namespace Quor.Common.Quor_Level_Yrk_4_Sol;

/// <summary>
/// The puzzle of the flasks, which hold a thick glowing liquid. A tap turns a flask by 60°. Where its mouth then meets that of another flask, the upper one
/// pours its liquid into the lower one. Solved when one certain flask, the pot, is full.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const int TurnSound = 0, PourSound = 1;
    private const int StepDegrees = 60;
    private const float TurnSeconds = 0.5f;

    /// <summary>
    /// Liquid can flow between two flasks if the mouth of one is less than this far from the other's <see cref="Points.Beyond"/>, in units within the flasks'
    /// parent.
    /// </summary>
    private const float Reach = 0.2f;

    /// <summary>All flasks, including the pot (<see cref="winPoints"/>).</summary>
    public Points[] allPoints = [];

    /// <summary>The pot: the one flask that has to be full of the glowing liquid for the puzzle to be solved.</summary>
    public Points winPoints = null!;

    /// <summary>Picture of a drop, which moves from one flask's mouth to the other's for each part of liquid that is poured.</summary>
    public Node? Drop;

    public SolvingManager solvingManager = null!;
    public AudioManager? audioManager;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG2_CustomSolvingCompleted";
    protected override int SolvedHint => Quor_Common.Quor_Level_730.Hint.Flasks;

    public void Press(Points flask)
    {
        if (!AcceptsTouch(() => Press(flask)))
            return;
        audioManager?.StartPlayingAudio(TurnSound);
        TrackMove(flask.Node.TurnBy(flask.NextStep(StepDegrees), TurnSeconds, Ease.InOutSine)).Then(() => PourWhereMouthsMeet(flask));
    }

    protected override void Prepare()
    {
        foreach (Points flask in allPoints)
        {
            flask.SaveStart();
            flask.OnClick.Add(() => Press(flask));
        }
    }

    protected override void SetInitialState()
    {
        Drop?.Hide();
        foreach (Points flask in allPoints)
            flask.PutToStart();
    }

    /// <summary>Turns the pot upright, and fills it from the other flasks.</summary>
    protected override void SetSolvedState()
    {
        Drop?.Hide();
        winPoints.Node.Turn = 0;
        foreach (Points flask in allPoints.Where(flask => flask != winPoints))
        {
            int part = Math.Min(flask.value, Points.Full - winPoints.value);
            flask.Fill(flask.value - part);
            winPoints.Fill(winPoints.value + part);
        }
    }

    /// <summary>Pours between the flask that has just turned and any other whose mouth meets its own.</summary>
    private void PourWhereMouthsMeet(Points turned)
    {
        foreach (Points other in allPoints)
        {
            if (other != turned && Vector2.Distance(turned.Beyond, other.Mouth) < Reach)
                Pour(turned, other);
        }
    }

    /// <summary>
    /// Pours from the upper one of two flasks into the lower one, until that is full. The upper one is emptied only if the flask that has just turned stands
    /// vertical; otherwise, one part stays in it.
    /// </summary>
    /// <param name="turned">The flask that has just turned: the upper or the lower one.</param>
    private void Pour(Points turned, Points other)
    {
        bool isAbove = turned.Node.Position.Y > other.Node.Position.Y;
        (Points from, Points to) = isAbove ? (turned, other) : (other, turned);
        int rest = turned.Angle == (isAbove ? 180 : 0) ? 0 : 1;
        int part = Math.Min(from.value - rest, Points.Full - to.value);
        if (part <= 0)
            return;
        audioManager?.StartPlayingAudio(PourSound);
        LetDrop(from, to, part);
        TrackMove(from.Flow(from.value - part));
        TrackMove(to.Flow(to.value + part)).Then(Check);
    }

    private void LetDrop(Points from, Points to, int parts)
    {
        if (Drop is not { } drop)
            return;
        drop.Position = from.Mouth;
        drop.Show();
        TrackMove(drop.MoveTo(to.Mouth, Points.PartSeconds, Ease.InQuad).Loop(backAndForth: false, parts)).Then(drop.Hide);
    }

    private void Check()
    {
        if (winPoints.value == Points.Full)
            Solve();
    }
}
