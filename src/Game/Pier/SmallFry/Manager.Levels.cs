// Levels, which only the variant Spots has: there, the player wins by making a number of ladybirds of one kind. In Small Fry, Goal is null.
using Engine;
using Korb_Mirel;

namespace Quor_Common.ExtraHex;

public sealed partial class Manager
{
    private const int SmallKind = 4, MiddleKind = 5, LargeKind = 6; // The kinds that levels ask for.
    private const int MaxPlacedAtStart = 8; // Creatures that lie in the pools when a level begins.

    public GoalCounter? Goal;
    public Picture? Wanted; // Shows the kind that the level asks for.

    private int _wantedKind; // 0 if the game has no levels.

    public int Level => Goal?.Level ?? 1;

    public int LevelCount => 0;

    public void OpenLevel(int level)
    {
        Goal?.Open(level);
        resetGame();
    }

    public void NextLevel()
    {
        Goal?.OpenNext();
        resetGame();
    }

    /// <summary>Returns what the player has to make in a level: how many creatures of which kind. Later levels ask for larger kinds now and then.</summary>
    /// <param name="level">From 1.</param>
    /// <returns>The kind as in <see cref="Card.value"/>.</returns>
    private static (int Kind, int Count) GoalOf(int level) => level switch
    {
        > 50 when level % 10 == 0 => (LargeKind, 1),
        > 5 when level % 3 == 0 => (MiddleKind, level > 200 ? 2 : 1),
        _ => (SmallKind, Math.Min(3, 1 + (level / 5))),
    };

    /// <summary>Sets the level's goal, and from the second level on puts some creatures into the pools. Does nothing in a game without levels.</summary>
    private void BeginLevel()
    {
        if (Goal is not { } goal)
            return;
        (_wantedKind, int count) = GoalOf(goal.Level);
        Wanted?.Art = Types[_wantedKind - 1].Children[0].Get<Picture>()!.Art;
        goal.Begin(count);
        var chance = new Random(goal.Level); // A level begins with the same creatures each time.
        for (int i = Math.Min(MaxPlacedAtStart, goal.Level - 1); i > 0; i--)
        {
            int kind = chance.Next(NewKindCount) + 1;
            Point pool = allPoints[chance.Next(allPoints.Count)];
            if (pool.isEmpty && pool.Cluster(kind).Count < MinGroup)
                PutInto(GetCard(kind), pool);
        }
    }
}
