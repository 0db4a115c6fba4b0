using Engine;

namespace Quor.Common.Quor_Level_Yrk_8_Puzzle_01;

/// <summary>
/// The puzzle of the double lenses. Each lens has two rings with a slit, which the player turns with five keys. When both slits point to the star beside the
/// lens, light from the left passes, and the lens stays lit. Solved when all lenses are lit, which goes from left to right.
/// </summary>
public sealed class Manager : Quor_Common.LevelPuzzle
{
    private const float TurnSeconds = 0.5f;

    /// <summary>The rings of all lenses, in any order. A reset turns them back.</summary>
    public Node[] pointers = [];

    /// <summary>The lenses, from left to right.</summary>
    public Depths[] depths = [];

    /// <summary>Plays sounds by their index. 0: a key is pressed; 1: a lens lights up.</summary>
    public Quor_Common.AudioManager? audioManager;

    private float[] _startAngles = []; // Of the rings in pointers.

    protected override string SolvedFlag => "BG3puzzleHasCompleted";

    /// <summary>Turns a ring to an angle, the shorter way round, which takes half a second. Then checks whether a lens lights up.</summary>
    /// <param name="angle">New value of the ring's <see cref="Engine.Node.Turn"/>, in degrees.</param>
    internal void Turn(Node ring, float angle) =>
        TrackMove(ring.TurnBy(MathF.IEEERemainder(angle - ring.Turn, 360), TurnSeconds, Ease.Linear)).Then(CheckAllDepth);

    protected override void Prepare() => _startAngles = [.. pointers.Select(static ring => ring.Turn)];

    protected override void SetInitialState()
    {
        for (int i = 0; i < pointers.Length; i++)
            pointers[i].Turn = _startAngles[i];
        foreach (Depths lens in depths)
            lens.Light(false);
    }

    /// <summary>Lights all lenses. The rings stay as they are.</summary>
    protected override void SetSolvedState()
    {
        foreach (Depths lens in depths)
            lens.Light(true);
    }

    /// <summary>
    /// Lights the first dark lens if both its rings are turned right, and solves the puzzle after the last lens. Called for each ring that has stopped.
    /// </summary>
    private void CheckAllDepth()
    {
        if (Array.Find(depths, static lens => !lens.isCrt) is { } dark && dark.IsOpen())
        {
            audioManager?.StartPlayingAudio(1);
            dark.Light(true);
        }

        if (Array.TrueForAll(depths, static lens => lens.isCrt))
            Solve();
    }
}
