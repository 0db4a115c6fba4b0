using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG2;

/// <summary>
/// The puzzle of the signal flags, which hang on four crossed ropes. A pull at a rope's end moves all flags on that rope. Solved when a coral-red flag hangs at
/// the top of each rope.
/// </summary>
public sealed class GameManager_08 : LevelPuzzle
{
    private const float MaxDistance = 0.1f; // Between a place and the flag that hangs there.

    /// <summary>All flags. <see cref="anwersrArray"/> refers to their indices.</summary>
    public Node[] ALLButtons = [];

    /// <summary>The indices in <see cref="ALLButtons"/> of the coral-red flags, which have to get to the tops of the ropes.</summary>
    public int[] anwersrArray = [];

    /// <summary>The places at the tops of the ropes with signal flags. The first child of each is a glow, shown while a coral-red flag hangs there.</summary>
    public Node[] checkers = [];

    /// <summary>Plays sounds by their index. 0: a rope is pulled.</summary>
    public AudioManager? audioManager;

    private Vector2[] _starts = [];

    protected override string SolvedFlag => "customsol_2_completed";

    /// <returns>The flag that hangs at a place of the ropes; null if there is none.</returns>
    public Node? FlagAt(Node place) => Array.Find(ALLButtons, flag => Vector2.Distance(flag.Position, place.Position) < MaxDistance);

    /// <summary>Registers a flag's movement: no rope can be pulled until it ends. When no flag moves any more, checks whether the puzzle is solved.</summary>
    public void TrackFlag(Tween move) => TrackMove(move).Then(Check_Win_Puzzle);

    protected override void Prepare()
    {
        _starts = [.. ALLButtons.Select(static flag => flag.Position)];
        ShowGlow();
    }

    protected override void SetInitialState()
    {
        for (int i = 0; i < _starts.Length; i++)
        {
            ALLButtons[i].Position = _starts[i];
            ALLButtons[i].Alpha = 1;
        }

        ShowGlow();
    }

    /// <summary>Resets the puzzle, and then swaps each pale flag at the top of a rope with a coral-red one from elsewhere.</summary>
    protected override void SetSolvedState()
    {
        SetInitialState();
        foreach (Node top in checkers)
        {
            if (IsCoral(FlagAt(top)!))
                continue;
            Node pale = FlagAt(top)!, coral = Array.Find(ALLButtons, flag => IsCoral(flag) && !Array.Exists(checkers, other => FlagAt(other) == flag))!;
            (pale.Position, coral.Position) = (coral.Position, pale.Position);
        }

        ShowGlow();
    }

    private void Check_Win_Puzzle()
    {
        if (!IsMoving && ShowGlow())
            Solve();
    }

    /// <summary>Shows the glow at the top of each rope where a coral-red flag hangs.</summary>
    /// <returns>Whether there is one at every top.</returns>
    private bool ShowGlow()
    {
        foreach (Node top in checkers)
            top.Children[0].IsOn = FlagAt(top) is { } flag && IsCoral(flag);
        return Array.TrueForAll(checkers, static top => top.Children[0].IsOn);
    }

    private bool IsCoral(Node flag) => anwersrArray.Contains(Array.IndexOf(ALLButtons, flag));
}
