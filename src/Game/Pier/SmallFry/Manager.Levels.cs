using Engine;
using Korb_Mirel;

namespace Quor_Common.ExtraHex;

/// <summary>Levels, where a goal gives the game any: some lie there already, and so many of one kind are wanted.</summary>
public sealed partial class Manager
{
    private const int Small = 4, Middle = 5, Large = 6;
    private const int MostAtFirst = 8;

    public GoalCounter? Goal;
    public Picture? Wanted; // Shows the kind.

    private int _wanted; // None.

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

    /// <summary>Every tenth wants a large one, every third a middle one, once the player knows the small.</summary>
    private static (int Kind, int Count) WantedIn(int level) => level switch
    {
        > 50 when level % 10 == 0 => (Large, 1),
        > 5 when level % 3 == 0 => (Middle, level > 200 ? 2 : 1),
        _ => (Small, Math.Min(3, 1 + (level / 5))),
    };

    private void BeginLevel()
    {
        if (Goal is not { } goal)
            return;
        (_wanted, int count) = WantedIn(goal.Level);
        Wanted?.Art = Types[_wanted - 1].Children[0].Get<Picture>()!.Art;
        goal.Begin(count);
        var chance = new Random(goal.Level); // The same at each beginning.
        for (int i = Math.Min(MostAtFirst, goal.Level - 1); i > 0; i--)
        {
            int kind = chance.Next(NewKinds) + 1;
            Point pool = allPoints[chance.Next(allPoints.Count)];
            if (pool.isEmpty && pool.Cluster(kind).Count < Enough)
                Settle(Take(kind), pool);
        }
    }
}
