using Engine;
using Quor_Common;

namespace Game.Tests.LevelCore;

/// <summary>A puzzle that is solved by one touch.</summary>
public sealed class Wheel : LevelPuzzle
{
    public PuzzleManager? Safe;

    protected override PuzzleHost? Host => Safe;
    protected override string SolvedFlag => "Cellar_Safe";

    public new void Solve() => base.Solve();

    protected override void SetInitialState() { }

    protected override void SetSolvedState() { }
}

/// <summary>The script of the level in <c>Cellar.scene</c>: after a restart, it shows the way out again if the safe was open.</summary>
public sealed class CellarScript : LevelScript
{
    public Node? Exit;

    protected override IEnumerable<StoryStep> Story => [new("Cellar_Safe", () => Exit?.Show())];
}
