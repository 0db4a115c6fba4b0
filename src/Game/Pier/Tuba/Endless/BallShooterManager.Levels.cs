// Levels, which only the variant Up the Chimney has: there, a number of bursts wins. Besides, the simulated player who shows how the game is played.
using Korb_Mirel;

namespace Quor_Common.Quor_Extra_9;

public sealed partial class BallShooterManager : ISolvableGame
{
    private const int FewestBursts = 8, MostBursts = 20; // That win the first level, and the last.
    private const int MaxLean = 58; // Degrees to each side that the simulated player tries.

    public GoalCounter? Goal; // Null in a game without levels.

    public int Level => Goal?.Level ?? 1;

    public int LevelCount => 0;

    public bool IsReady => cannonController is { CanShoot: true };

    /// <summary>How many times a group of bubbles must burst to win the current level. Throws in a game without levels.</summary>
    private int BurstsToWin => FewestBursts + ((MostBursts - FewestBursts) * (Level - 1) / Math.Max(1, Goal!.Levels - 1));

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

    /// <summary>
    /// Returns the shots of a player who each time aims at the largest group of the bubble's colour, on the board as it is then. They never end.
    /// </summary>
    public IEnumerable<SolutionTouch> Solve()
    {
        while (true)
        {
            int best = Enumerable.Range(-MaxLean, (2 * MaxLean) + 1).OrderBy(Math.Abs).MaxBy(GroupSizeAfter);
            yield return new SolutionTouch([cannonController!.TargetAt(best)]);
        }
    }

    /// <summary>Returns how many bubbles would hang together in one colour after a shot with the bubble in the tuba, including that one.</summary>
    /// <param name="turn">The direction of the shot, in degrees to the left of straight up.</param>
    private int GroupSizeAfter(int turn)
    {
        var flight = new BubbleFlight(cannonController!.Node.WorldPosition, turn);
        while (!flight.Move(1, Bubbles))
        {
        }

        Cell cell = Bubbles.FreeCellAt(flight.Place);
        Bubbles[cell] = Holder.Ball!;
        int joined = Bubbles.GroupOf(cell).Count;
        Bubbles.Remove([cell]);
        return joined;
    }
}
