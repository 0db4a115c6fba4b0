using Engine;

namespace Quor.Common.Quor_Level_Yrk_8_Puzzle_01;

/// <summary>
/// The lamp's double lenses. Light comes from the left, so only the first dark lens can be lit, and one that is lit stays so.
/// </summary>
public sealed class Manager : Quor_Common.LevelPuzzle
{
    private const float TurnSeconds = 0.5f;

    /// <summary>All rings.</summary>
    public Node[] pointers = [];

    /// <summary>The lenses, in the order of the light.</summary>
    public Depths[] depths = [];

    /// <summary>A key, and a lens that is lit.</summary>
    public Quor_Common.AudioManager? audioManager;

    private float[] _start = [];

    public bool CanTurn => IsTouchable;

    protected override string SolvedFlag => "BG3puzzleHasCompleted";

    /// <summary>Turns a ring to an angle, the shorter way round.</summary>
    internal void Turn(Node ring, float angle) =>
        TrackMove(ring.TurnBy(MathF.IEEERemainder(angle - ring.Turn, 360), TurnSeconds, Ease.Linear)).Then(CheckAllDepth);

    protected override void Prepare() => _start = [.. pointers.Select(static ring => ring.Turn)];

    protected override void SetInitialState()
    {
        for (int i = 0; i < pointers.Length; i++)
            pointers[i].Turn = _start[i];
        foreach (Depths lens in depths)
            lens.Light(false);
    }

    /// <summary>Who paid sees the light, and the rings as they were left.</summary>
    protected override void SetSolvedState()
    {
        foreach (Depths lens in depths)
            lens.Light(true);
    }

    /// <summary>Each ring that arrives can light one lens.</summary>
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
