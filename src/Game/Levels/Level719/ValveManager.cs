using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// Salt of three colours runs from tank to tank, wherever a valve is turned. The basin at the bottom wants each of them: only thick brine
/// carries what lies in it.
/// </summary>
public sealed class ValveManager : LevelPuzzle
{
    private const float RunSeconds = 0.2f, FillSeconds = 0.5f;

    /// <summary>The tanks. Valves know them by their places here.</summary>
    public List<ValveCircle> allCircles = [];
    public List<SKColor> requiredColors = [];

    public ValveRotator[] Valves = [];

    /// <summary>A valve turns; brine arrives somewhere; the plug is pulled.</summary>
    public AudioManager? audioManager;

    /// <summary>The basin: the last of all.</summary>
    public ValveCircle bottomCircle => allCircles[^1];

    protected override string SolvedFlag => "BG2_CustomSolvingCompleted";
    protected override int SolvedHint => Hint.Valves;

    /// <summary>Several valves may turn at once.</summary>
    internal bool CanTurn => !IsPaused && !IsSolved;

    /// <summary>What came into one tank last also goes into the other; nothing is ever lost.</summary>
    public void TransferColor(int from, int to)
    {
        if (allCircles[from].storedColors is not [.., var newest])
            return;
        if (allCircles[to].AddColor(newest))
        {
            audioManager?.StartPlayingAudio(1);
            RunOut(allCircles[from].Newest);
        }

        CheckPuzzleComplete();
    }

    public void CheckPuzzleComplete()
    {
        if (requiredColors.TrueForAll(bottomCircle.storedColors.Contains))
            Solve();
    }

    /// <summary>Somebody pulls the plug.</summary>
    public override void ResetPuzzle()
    {
        if (!CanTurn)
            return;
        audioManager?.StartPlayingAudio(2);
        Restart();
    }

    internal void Turn(ValveRotator valve, float angle, float seconds)
    {
        audioManager?.StartPlayingAudio(0);
        valve.isRotating = true;
        TrackMove(valve.Node.TurnTo(angle, seconds, Ease.Linear)).Then(() =>
        {
            valve.isRotating = false;
            if (valve.connectedCircleIndex >= 0 && valve.connectedCircleIndex < allCircles.Count)
                TransferColor(valve.circleIndex, valve.connectedCircleIndex);
        });
    }

    /// <summary>The upper tank sinks, and more of the same comes after.</summary>
    private void RunOut(Node slice)
    {
        slice.StopTweens();
        slice.FadeTo(0, RunSeconds).Then(() => slice.FadeTo(1, FillSeconds));
    }

    protected override void SetInitialState()
    {
        allCircles.ForEach(static tank => tank.ResetCircle());
        foreach (ValveRotator valve in Valves)
            valve.GoToStart();
    }

    protected override void SetSolvedState()
    {
        SetInitialState();
        requiredColors.ForEach(colour => bottomCircle.AddColor(colour));
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>Who looks away finds the tanks as they were.</summary>
    protected override void Disabled() => Leave();
}

/// <summary>A tank, which fills up slice by slice.</summary>
public sealed class ValveCircle
{
    public string Name = "";

    /// <summary>Its picture.</summary>
    public Node? circleObject;

    /// <summary>Its slices, from the bottom up.</summary>
    public Visual[] colorSegments = [];

    /// <summary>What is in it before anybody has touched a valve.</summary>
    public List<SKColor> StartColors = [];

    /// <summary>What it holds, the oldest first.</summary>
    public List<SKColor> storedColors { get; } = [];

    /// <summary>The next slice to be filled.</summary>
    public int currentColorIndex { get; private set; }

    /// <summary>The slice that came last.</summary>
    internal Node Newest => colorSegments[currentColorIndex - 1].Node;

    /// <returns>False if it is full: then nothing comes in.</returns>
    public bool AddColor(SKColor colour)
    {
        if (currentColorIndex >= colorSegments.Length)
            return false;
        Visual slice = colorSegments[currentColorIndex++];
        slice.Colour = colour;
        slice.Node.StopTweens();
        slice.Node.Alpha = 1; // It may have been running out.
        slice.Node.Show();
        storedColors.Add(colour);
        return true;
    }

    public void ResetCircle()
    {
        currentColorIndex = 0;
        storedColors.Clear();
        foreach (Visual slice in colorSegments)
            slice.Node.Hide();
        StartColors.ForEach(colour => AddColor(colour));
    }
}
