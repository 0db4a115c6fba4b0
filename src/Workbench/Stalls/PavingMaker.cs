using Quor_Common.Earned_Coins.P10;

namespace Workbench.Stalls;

/// <summary>Grows a hole, cuts it into slabs, and keeps it if they fit together in few ways.</summary>
internal sealed class PavingMaker : StallMaker
{
    private const int PerWorld = 59;
    private const int Columns = 8, Rows = 6;
    private const int SmallestSlab = 3, LargestSlab = 5;
    private const int MostWays = 3; // To fill a hole.
    private const int StonesEach = 5; // From the second world on, so many holes come to one in which stones lie.

    private static readonly (int Fewest, int Most)[] _slabs = [(3, 5), (5, 7), (7, 9), (9, 12)]; // By world.

    public override int Game => 10;

    public override string File => "content/pier/paving/levels.scene";

    public override Type Level => typeof(GameLevel);

    public override int Count => _slabs.Length * PerWorld;

    public override IEnumerable<MadeLevel> First =>
    [
        new("1,0|1,1|1,2|1,3|2,0|2,1|2,2|2,3|3,0|3,1", "1,2-1,3-1,1-4,2|2,2-2,3-3,1-6,2|2,1-3,0-1,0-2,0-1,2", 1),
        new("1,1|1,2|2,1|2,2|2,3|3,0|3,1|3,2|3,3|4,2|4,3", "3,1-3,0-3,2-7,2|3,3-4,2-4,3-2,3-1,2|1,1-1,2-2,2-2,1-4,2", 2),
        new("1,1|1,2|1,3|2,1|2,2|2,3|2,4|3,1|3,2|3,3|3,4|4,1|4,2|4,3|4,4", "4,2-4,1-4,3-7,2|3,3-4,4-3,4-3,2-9,2|2,3-2,4-1,3-2,2-5,2|2,1-1,2-1,1-3,1-1,2", 3),
    ];

    public override IEnumerable<MadeLevel> Draw(Random chance)
    {
        for (int level = 4; ; level++)
        {
            (int fewest, int most) = _slabs[Math.Min(level - 1, Count - 1) / PerWorld];
            double part = (level - 1) % PerWorld / (double)PerWorld;
            int slabs = fewest + (int)(part * (most - fewest + 1));
            MadeLevel? made;
            while ((made = Try(chance, slabs, level)) == null)
            {
            }

            yield return made;
        }
    }

    /// <summary>The six beside a cell.</summary>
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

    private static MadeLevel? Try(Random chance, int slabs, int level)
    {
        HashSet<HexCell> hole = Grow(chance, Math.Min(Columns * Rows * 9 / 10, (int)(slabs * (3.6 + (chance.NextDouble() * 0.5)))));
        if (Cut(chance, hole, slabs) is not { } cut || CountWays(hole, cut, MostWays + 1) > MostWays)
            return null;
        chance.Shuffle(cut);

        // Stones take the place of the slab that lies deepest in the hole. So the others still fill it, and in no more ways than before.
        HexCell[] stones = level > PerWorld + StonesEach && level % StonesEach == 0 ? cut.MaxBy(slab => slab.Cells.Average(cell => Beside(cell).Count(hole.Contains)))!.Cells : [];
        HexSlab[] laid = HexTray.Lay([.. cut.Where(slab => slab.Cells != stones)], Beside);
        IEnumerable<string> board = hole.OrderBy(cell => cell.Column).ThenBy(cell => cell.Row).Select(cell => stones.Contains(cell) ? $"{cell},1" : $"{cell}");
        return new MadeLevel(string.Join('|', board), string.Join('|', laid.Select(slab => slab.ToString())), level);
    }

    /// <summary>A round hole: cells that touch many others come first.</summary>
    private static HashSet<HexCell> Grow(Random chance, int size)
    {
        var hole = new HashSet<HexCell> { new(Columns / 2, Rows / 2) };
        while (hole.Count < size)
        {
            HexCell[] edge = [.. hole.SelectMany(Beside).Where(cell => !hole.Contains(cell) && cell.Column is >= 0 and < Columns && cell.Row is >= 0 and < Rows).Distinct()];
            hole.Add(edge.MaxBy(cell => Beside(cell).Count(hole.Contains) + (chance.NextDouble() * 2.5)));
        }

        return hole;
    }

    /// <summary>Begins each slab in the tightest corner that is left, so that no crumbs remain.</summary>
    private static HexSlab[]? Cut(Random chance, HashSet<HexCell> hole, int slabs)
    {
        var free = new HashSet<HexCell>(hole);
        var cut = new List<HexSlab>();
        while (free.Count > 0)
        {
            int left = slabs - cut.Count;
            if (left == 0 || free.Count < left * SmallestSlab || free.Count > left * LargestSlab)
                return null;
            int size = left == 1 ? free.Count : Math.Clamp((free.Count / left) + chance.Next(-1, 2), SmallestSlab, LargestSlab);
            List<HexCell> slab = [free.MinBy(cell => Beside(cell).Count(free.Contains) + chance.NextDouble())];
            free.Remove(slab[0]);
            while (slab.Count < size)
            {
                HexCell[] edge = [.. slab.SelectMany(Beside).Where(free.Contains).Distinct()];
                if (edge.Length == 0)
                    return null;
                HexCell next = edge.MinBy(cell => Beside(cell).Count(free.Contains) + (chance.NextDouble() * 2));
                slab.Add(next);
                free.Remove(next);
            }

            HexCell middle = slab.MaxBy(cell => Beside(cell).Count(slab.Contains));
            cut.Add(new HexSlab([middle, .. slab.Where(cell => cell != middle)], default));
        }

        bool hasTwins = cut.Exists(slab => cut.Exists(other => other != slab && other.Cells.Length == slab.Cells.Length
            && other.Cells.Any(centre => slab.At(centre).ToHashSet().SetEquals(other.Cells))));
        return hasTwins || cut.Count != slabs ? null : [.. cut];
    }

    /// <summary>In how many ways the slabs fill the hole, up to a limit.</summary>
    private static int CountWays(HashSet<HexCell> hole, HexSlab[] slabs, int limit)
    {
        HexCell[][][] places = [.. slabs.Select(slab => hole.Select(slab.At).Where(cells => Array.TrueForAll(cells, hole.Contains)).ToArray())];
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
