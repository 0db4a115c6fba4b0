using System.Numerics;
using Engine;
using Quor_Common;

namespace Quor.Common.Quor_Level_Yrk_4_Sol;

/// <summary>
/// Flasks on pivots, with something thick in them. Each touch turns one by a sixth. Where two mouths meet, the upper flask pours: all of it if
/// it hangs straight down, aslant all but one part. One of them wants to be full.
/// </summary>
public sealed class Manager : LevelPuzzle
{
    private const int TurnSound = 0, PourSound = 1;
    private const int Step = 60;
    private const float TurnSeconds = 0.5f, DropSeconds = 0.6f;

    /// <summary>How far apart two mouths that meet may be.</summary>
    private const float Reach = 0.2f;

    public Points[] allPoints = [];

    /// <summary>The one that is to be filled.</summary>
    public Points winPoints = null!;

    /// <summary>Goes from mouth to mouth when something is poured.</summary>
    public Node? Drop;

    public SolvingManager solvingManager = null!;
    public AudioManager? audioManager;

    protected internal override PuzzleHost? Host => solvingManager;
    protected override string SolvedFlag => "BG2_CustomSolvingCompleted";
    protected override int SolvedHint => Quor_Common.Quor_Level_730.Hint.Flasks;

    public void Press(Points flask)
    {
        if (!IsTouchable)
            return;
        audioManager?.StartPlayingAudio(TurnSound);
        TrackMove(flask.Node.TurnBy(flask.NextStep(Step), TurnSeconds, Ease.InOutSine)).Then(() => Meet(flask));
    }

    protected override void Prepare()
    {
        foreach (Points flask in allPoints)
        {
            flask.Remember();
            flask.OnClick.Add(() => Press(flask));
        }
    }

    protected override void SetInitialState()
    {
        Drop?.Hide();
        foreach (Points flask in allPoints)
            flask.PutToStart();
    }

    /// <summary>The last one is upright and full, with what the others had.</summary>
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

    /// <summary>Who leaves finds the flasks as they were in the beginning.</summary>
    protected override void Disabled() => Leave();

    private void Meet(Points turned)
    {
        foreach (Points other in allPoints)
        {
            if (other != turned && Vector2.Distance(turned.Beyond, other.Mouth) < Reach)
                Pour(turned, other);
        }
    }

    /// <summary>How much stays behind depends on how the flask hangs that was turned last.</summary>
    private void Pour(Points turned, Points other)
    {
        bool isAbove = turned.Node.Position.Y > other.Node.Position.Y;
        (Points from, Points to) = isAbove ? (turned, other) : (other, turned);
        int rest = turned.Angle == (isAbove ? 180 : 0) ? 0 : 1;
        int part = Math.Min(from.value - rest, Points.Full - to.value);
        if (part <= 0)
            return;
        audioManager?.StartPlayingAudio(PourSound);
        LetDrop(from, to);
        TrackMove(from.Flow(from.value - part));
        TrackMove(to.Flow(to.value + part)).Then(Check);
    }

    private void LetDrop(Points from, Points to)
    {
        if (Drop is not { } drop)
            return;
        drop.Position = from.Mouth;
        drop.Show();
        TrackMove(drop.MoveTo(to.Mouth, DropSeconds, Ease.InQuad)).Then(drop.Hide);
    }

    private void Check()
    {
        if (winPoints.value == Points.Full)
            Solve();
    }
}
