using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_717.SG2;

/// <summary>Signal flags on four crossed ropes. The man on the far bank answers when a coral one flies at the top of each.</summary>
public sealed class GameManager_08 : LevelPuzzle
{
    private const float Near = 0.1f;

    /// <summary>The flags.</summary>
    public Node[] ALLButtons = [];

    /// <summary>Which of them are coral.</summary>
    public int[] anwersrArray = [];

    /// <summary>The tops of the ropes. What lies in one glows while a coral flag is there.</summary>
    public Node[] checkers = [];

    public AudioManager? audioManager;

    private Vector2[] _starts = [];

    /// <summary>The next pull counts.</summary>
    public bool AcceptsInput => IsTouchable;

    protected override string SolvedFlag => "customsol_2_completed";

    public Node? FlagAt(Node place) => Array.Find(ALLButtons, flag => Vector2.Distance(flag.Position, place.Position) < Near);

    /// <summary>Minds a flag on its way; when the last one has arrived, the ropes are looked at.</summary>
    public void Glide(Tween way) => TrackMove(way).Then(Check_Win_Puzzle);

    protected override void Prepare() => _starts = [.. ALLButtons.Select(static flag => flag.Position)];

    protected override void SetInitialState()
    {
        for (int i = 0; i < _starts.Length; i++)
        {
            ALLButtons[i].Position = _starts[i];
            ALLButtons[i].Alpha = 1;
        }

        ShowGlow();
    }

    /// <summary>Each coral flag that is still elsewhere changes places with a pale one at a top.</summary>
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

    /// <summary>Who leaves finds the flags as they hung.</summary>
    protected override void Disabled() => Leave();

    private void Check_Win_Puzzle()
    {
        if (!IsMoving && ShowGlow())
            Solve();
    }

    /// <returns>Whether a coral flag flies at every top.</returns>
    private bool ShowGlow()
    {
        foreach (Node top in checkers)
            top.Children[0].IsOn = FlagAt(top) is { } flag && IsCoral(flag);
        return Array.TrueForAll(checkers, static top => top.Children[0].IsOn);
    }

    private bool IsCoral(Node flag) => anwersrArray.Contains(Array.IndexOf(ALLButtons, flag));
}
