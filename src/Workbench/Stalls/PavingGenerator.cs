using Quor_Common.Earned_Coins.P10;

namespace Workbench.Stalls;

/// <summary>
/// Generates the levels of Crazy Paving. In this small game, the player fills a hole of hexagonal cells with slabs. The holes are random, and cut into slabs
/// that fill them in only a few ways.
/// </summary>
internal sealed class PavingGenerator : LevelGenerator
{
    private const int PerWorld = 59; // Levels in each of the game's four worlds.
    private const int Columns = 8, Rows = 6;
    private const int SmallestSlab = 3, LargestSlab = 5; // Cells.
    private const int MostWays = 3; // The slabs may fill the hole in so many ways.
    private const int StonesEach = 5; // From the second world on, every fifth hole has stones in it, which no slab covers.

    private static readonly (int Fewest, int Most)[] _slabs = [(3, 5), (5, 7), (7, 9), (9, 12)]; // Numbers of slabs at the beginning and end of each world.

    public override int Game => 10;

    public override string File => "content/pier/paving/levels.scene";

    public override Type Level => typeof(GameLevel);

    public override int Count => _slabs.Length * PerWorld;

    public override IEnumerable<GeneratedLevel> Handmade =>
    [
        new("1,0|1,1|1,2|1,3|2,0|2,1|2,2|2,3|3,0|3,1", "1,2-1,3-1,1-4,2|2,2-2,3-3,1-6,2|2,1-3,0-1,0-2,0-1,2", 1),
        new("1,1|1,2|2,1|2,2|2,3|3,0|3,1|3,2|3,3|4,2|4,3", "3,1-3,0-3,2-7,2|3,3-4,2-4,3-2,3-1,2|1,1-1,2-2,2-2,1-4,2", 2),
        new("1,1|1,2|1,3|2,1|2,2|2,3|2,4|3,1|3,2|3,3|3,4|4,1|4,2|4,3|4,4", "4,2-4,1-4,3-7,2|3,3-4,4-3,4-3,2-9,2|2,3-2,4-1,3-2,2-5,2|2,1-1,2-1,1-3,1-1,2", 3),
    ];

    public override IEnumerable<GeneratedLevel> Generate(Random random)
    {
        for (int level = 4; ; level++)
        {
            (int fewest, int most) = _slabs[Math.Min(level - 1, Count - 1) / PerWorld];
            double part = (level - 1) % PerWorld / (double)PerWorld;
            int slabs = fewest + (int)(part * (most - fewest + 1));
            yield return UntilMade(() => Try(random, slabs, level));
        }
    }

    /// <summary>The six neighbours of a cell.</summary>
    private static HexCell[] Beside(HexCell cell)
    {
        int up = HexCell.IsOdd(cell.Column) ? 1 : 0;
        return
        [
            new(cell.Column, cell.Row + 1), new(cell.Column, cell.Row - 1),
            new(cell.Column - 1, cell.Row + up), new(cell.Column - 1, cell.Row + up - 1),
            new(cell.Column + 1, cell.Row + up), new(cell.Column + 1, cell.Row + up - 1),
        ];
    }

    /// <summary>Makes one random level; null if the hole can't be cut into slabs, or the slabs fill it in too many ways.</summary>
    /// <param name="slabs">How many slabs the hole is cut into.</param>
    /// <param name="level">The level's number, from 1.</param>
    private static GeneratedLevel? Try(Random random, int slabs, int level)
    {
        HashSet<HexCell> hole = Grow(random, Math.Min(Columns * Rows * 9 / 10, (int)(slabs * (3.6 + (random.NextDouble() * 0.5)))));
        if (Cut(random, hole, slabs) is not { } cut || CountWays(hole, cut, MostWays + 1) > MostWays)
            return null;
        random.Shuffle(cut);

        // Stones take the place of the slab that lies deepest in the hole. So the others still fill it, and in no more ways than before.
        HexCell[] stones = level > PerWorld + StonesEach && level % StonesEach == 0
            ? cut.MaxBy(slab => slab.Cells.Average(cell => Beside(cell).Count(hole.Contains)))!.Cells
            : [];
        HexSlab[] laid = HexTray.Lay([.. cut.Where(slab => slab.Cells != stones)], Beside);
        IEnumerable<string> board = hole.OrderBy(cell => cell.Column).ThenBy(cell => cell.Row).Select(cell => stones.Contains(cell) ? $"{cell},1" : $"{cell}");
        return new GeneratedLevel(string.Join('|', board), string.Join('|', laid.Select(slab => slab.ToString())), level);
    }

    /// <summary>Makes a random hole. It is nearly round, since cells with many neighbours in the hole are added first.</summary>
    /// <param name="size">How many cells the hole has.</param>
    private static HashSet<HexCell> Grow(Random random, int size)
    {
        var hole = new HashSet<HexCell> { new(Columns / 2, Rows / 2) };
        while (hole.Count < size)
        {
            HexCell[] edge = [.. hole.SelectMany(Beside)
                .Where(cell => !hole.Contains(cell) && cell.Column is >= 0 and < Columns && cell.Row is >= 0 and < Rows).Distinct()];
            hole.Add(edge.MaxBy(cell => Beside(cell).Count(hole.Contains) + (random.NextDouble() * 2.5)));
        }

        return hole;
    }

    /// <summary>
    /// Cuts a hole into slabs at random. Each slab begins at the free cell with the fewest free neighbours, so that no single cells are left over.
    /// </summary>
    /// <returns>Null if that fails, or if two slabs have the same shape.</returns>
    private static HexSlab[]? Cut(Random random, HashSet<HexCell> hole, int slabs)
    {
        var free = new HashSet<HexCell>(hole);
        var cut = new List<HexSlab>();
        while (free.Count > 0)
        {
            int left = slabs - cut.Count;
            if (left == 0 || free.Count < left * SmallestSlab || free.Count > left * LargestSlab)
                return null;
            int size = left == 1 ? free.Count : Math.Clamp((free.Count / left) + random.Next(-1, 2), SmallestSlab, LargestSlab);
            List<HexCell> slab = [free.MinBy(cell => Beside(cell).Count(free.Contains) + random.NextDouble())];
            free.Remove(slab[0]);
            while (slab.Count < size)
            {
                HexCell[] edge = [.. slab.SelectMany(Beside).Where(free.Contains).Distinct()];
                if (edge.Length == 0)
                    return null;
                HexCell next = edge.MinBy(cell => Beside(cell).Count(free.Contains) + (random.NextDouble() * 2));
                slab.Add(next);
                free.Remove(next);
            }

            HexCell middle = slab.MaxBy(cell => Beside(cell).Count(slab.Contains));
            cut.Add(new HexSlab([middle, .. slab.Where(cell => cell != middle)], default));
        }

        bool hasEqualSlabs = cut.Exists(slab => cut.Exists(other => other != slab && other.Cells.Length == slab.Cells.Length
            && other.Cells.Any(centre => slab.CellsAt(centre).ToHashSet().SetEquals(other.Cells))));
        return hasEqualSlabs || cut.Count != slabs ? null : [.. cut];
    }

    /// <summary>Counts in how many ways the slabs fill the hole.</summary>
    /// <param name="limit">The count ends as soon as it has reached this number.</param>
    private static int CountWays(HashSet<HexCell> hole, HexSlab[] slabs, int limit)
    {
        HexCell[][][] places = [.. slabs.Select(slab => hole.Select(slab.CellsAt).Where(cells => Array.TrueForAll(cells, hole.Contains)).ToArray())];
        var free = new HashSet<HexCell>(hole);
        var used = new bool[slabs.Length];
        return Fill();

        int Fill()
        {
            if (free.Count == 0)
                return 1;
            HexCell corner = free.MinBy(cell => (Beside(cell).Count(free.Contains) * 100) + (cell.Column * 10) + cell.Row);
            int ways = 0;
            for (int i = 0; i < slabs.Length && ways < limit; i++)
            {
                if (used[i])
                    continue;
                used[i] = true;
                foreach (HexCell[] cells in places[i].Where(cells => cells.Contains(corner) && Array.TrueForAll(cells, free.Contains)))
                {
                    free.ExceptWith(cells);
                    ways += Fill();
                    free.UnionWith(cells);
                    if (ways >= limit)
                        break;
                }

                used[i] = false;
            }

            return ways;
        }
    }
}
