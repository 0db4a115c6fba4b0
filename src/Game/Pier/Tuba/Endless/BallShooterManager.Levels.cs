using Korb_Mirel;

namespace Quor_Common.Quor_Extra_9;

/// <summary>Its levels, if it has any, and how somebody plays who only looks one shot ahead.</summary>
public sealed partial class BallShooterManager : ISolvableGame
{
    private const int FewestBursts = 8, MostBursts = 20;
    private const int Leaning = 58; // Degrees.

    public GoalCounter? Goal;

    public int Level => Goal?.Level ?? 1;

    public int LevelCount => 0;

    public bool IsReady => cannonController is { CanShoot: true };

    private int Bursts => FewestBursts + ((MostBursts - FewestBursts) * (Level - 1) / Math.Max(1, Goal!.Levels - 1));

    public void OpenLevel(int level)
    {
        Goal?.Open(level);
        RestartBallShooter();
    }

    public void NextLevel()
    {
        Goal?.OpenNext();
        RestartBallShooter();
    }

    public IEnumerable<SolutionTouch> Solve()
    {
        while (true)
        {
            int best = Enumerable.Range(-Leaning, (2 * Leaning) + 1).OrderBy(Math.Abs).MaxBy(Burst);
            yield return new SolutionTouch([cannonController!.TargetAt(best)]);
        }
    }

    /// <summary>How many of its colour the bubble would join.</summary>
    private int Burst(int turn)
    {
        var flight = new BubbleFlight(cannonController!.Node.WorldPosition, turn);
        while (!flight.Move(1, Bubbles))
        {
        }

        Cell cell = Bubbles.FreeCellAt(flight.Place);
        Bubbles[cell] = Holder.Ball!;
        int joined = Bubbles.GroupOf(cell).Count;
        Bubbles.Take([cell]);
        return joined;
    }
}
