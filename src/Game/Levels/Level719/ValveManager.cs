using Engine;
using SkiaSharp;

namespace Quor_Common.Quor_Level_719;

/// <summary>
/// The puzzle of the brine tanks. When the player turns a valve, salt flows from one tank to the next: the colour that came into the first tank last is added
/// to the second. Solved when salt of all three colours is in the basin at the bottom, in which a medal then floats up.
/// </summary>
public sealed class ValveManager : LevelPuzzle
{
    private const float EmptySeconds = 0.2f, RefillSeconds = 0.5f;

    /// <summary>The tanks of salt. The order matters to the valves, which know tanks by their index; the last one is the basin at the bottom.</summary>
    public List<ValveCircle> allCircles = [];

    /// <summary>The colours of salt that must all be in the basin to solve the puzzle, in any order.</summary>
    public List<SKColor> requiredColors = [];

    public ValveRotator[] Valves = [];

    /// <summary>Plays sounds by their index. 0: a valve turns; 1: salt flows into a tank; 2: the puzzle is reset by pulling a plug.</summary>
    public AudioManager? audioManager;

    public ValveCircle bottomCircle => allCircles[^1];

    protected override string SolvedFlag => "BG2_CustomSolvingCompleted";
    protected override int SolvedHint => Hint.Valves;

    /// <summary>Whether the player can turn a valve now: the puzzle is neither paused nor solved. Other valves may still be turning.</summary>
    internal bool CanTurn => !IsPaused && !IsSolved;

    /// <summary>
    /// Adds the newest colour of one tank to another, unless the first is empty or the second is full. The first tank keeps it. Solves the puzzle if the last
    /// tank, the basin, then has all colours.
    /// </summary>
    /// <param name="from">Index of the first tank in <see cref="allCircles"/>.</param>
    /// <param name="to">Index of the other tank.</param>
    public void TransferColor(int from, int to)
    {
        if (allCircles[from].storedColors is not [.., var newest])
            return;
        if (allCircles[to].AddColor(newest))
        {
            audioManager?.StartPlayingAudio(1);
            ShowRefill(allCircles[from].Newest);
        }

        CheckPuzzleComplete();
    }

    /// <summary>Solves the puzzle if all required colours are in the basin.</summary>
    public void CheckPuzzleComplete()
    {
        if (requiredColors.TrueForAll(bottomCircle.storedColors.Contains))
            Solve();
    }

    /// <summary>Resets the puzzle with the sound of running water. Called when the player pulls the basin's plug.</summary>
    public override void ResetPuzzle()
    {
        if (!CanTurn)
            return;
        audioManager?.StartPlayingAudio(2);
        Restart();
    }

    /// <summary>Turns a valve, and lets the salt flow through it afterwards.</summary>
    /// <param name="targetAngle">The valve's new angle, in degrees.</param>
    /// <param name="seconds">How long the valve turns.</param>
    internal void Turn(ValveRotator valve, float targetAngle, float seconds)
    {
        audioManager?.StartPlayingAudio(0);
        valve.isRotating = true;
        TrackMove(valve.Node.TurnTo(targetAngle, seconds, Ease.Linear)).Then(() =>
        {
            valve.isRotating = false;
            if (valve.connectedCircleIndex >= 0 && valve.connectedCircleIndex < allCircles.Count)
                TransferColor(valve.circleIndex, valve.connectedCircleIndex);
        });
    }

    /// <summary>Lets a layer of salt disappear and come back, after its salt has flowed into another tank: the tank is filled again from above.</summary>
    private void ShowRefill(Node layer)
    {
        layer.StopTweens();
        layer.FadeTo(0, EmptySeconds).Then(() => layer.FadeTo(1, RefillSeconds));
    }

    protected override void SetInitialState()
    {
        allCircles.ForEach(static tank => tank.ResetCircle());
        foreach (ValveRotator valve in Valves)
            valve.PutTo(0);
    }

    /// <summary>Lets the salt of each colour flow through all tanks on its way down, as it does when the player solves the puzzle.</summary>
    protected override void SetSolvedState()
    {
        SetInitialState();
        foreach (SKColor colour in requiredColors)
        {
            int tank = allCircles.FindIndex(tank => tank.StartColors.Contains(colour));
            while (Array.Find(Valves, valve => valve.circleIndex == tank) is { } valve)
            {
                valve.PutTo(valve.currentIndex + 1);
                tank = valve.connectedCircleIndex;
                allCircles[tank].AddColor(colour);
            }
        }
    }

    protected override void Prepare() => SetInitialState();

    /// <summary>Resets the puzzle when its close-up is closed, unless it is solved: its tanks may be so full that it can't be solved any more.</summary>
    protected override void Disabled() => Leave();
}

/// <summary>A tank in the puzzle of the brine tanks. It is filled with layers of coloured salt, from the bottom up.</summary>
public sealed class ValveCircle
{
    public string Name = "";

    /// <summary>The object that holds this tank's layers of salt. The puzzle doesn't use it.</summary>
    public Node? circleObject;

    /// <summary>Pictures of this tank's layers of salt, from the bottom up. Those that hold no salt are hidden.</summary>
    public Visual[] colorSegments = [];

    /// <summary>The colours of salt that are in this tank in the beginning, from the bottom up.</summary>
    public List<SKColor> StartColors = [];

    /// <summary>The colours of salt that are in this tank now, the oldest first.</summary>
    public List<SKColor> storedColors { get; } = [];

    /// <summary>How many of this tank's layers hold salt. This is also the index of the next one to fill, in <see cref="colorSegments"/>.</summary>
    public int currentColorIndex { get; private set; }

    /// <summary>The layer of salt that was filled last. Throws if this tank is empty.</summary>
    internal Node Newest => colorSegments[currentColorIndex - 1].Node;

    /// <summary>Adds a layer of salt on top.</summary>
    /// <returns>False if the tank is full; then nothing changes.</returns>
    public bool AddColor(SKColor colour)
    {
        if (currentColorIndex >= colorSegments.Length)
            return false;
        Visual layer = colorSegments[currentColorIndex++];
        layer.Colour = colour;
        layer.Node.StopTweens();
        layer.Node.Alpha = 1; // A reset may have come while the layer was fading.
        layer.Node.Show();
        storedColors.Add(colour);
        return true;
    }

    public void ResetCircle()
    {
        currentColorIndex = 0;
        storedColors.Clear();
        foreach (Visual layer in colorSegments)
            layer.Node.Hide();
        StartColors.ForEach(colour => AddColor(colour));
    }
}
