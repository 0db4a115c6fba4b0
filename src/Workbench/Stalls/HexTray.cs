using System.Numerics;
using Quor_Common.Earned_Coins.P10;

namespace Workbench.Stalls;

/// <summary>Lays out the tray of Crazy Paving, from which the player takes slabs to fill a hole of hexagonal cells.</summary>
internal static class HexTray
{
    private const int Columns = 15, Rows = 17;

    private static readonly Vector2 _shape = new(3, 4); // Relation of the tray's width and height.

    /// <summary>
    /// Finds a place for each slab: as close to the tray's middle as possible, without touching another slab. Returns the slabs with their places, in the same
    /// order.
    /// </summary>
    /// <param name="beside">Returns the neighbours of a cell.</param>
    public static HexSlab[] Lay(HexSlab[] slabs, Func<HexCell, HexCell[]> beside)
    {
        var taken = new HashSet<HexCell>();
        Vector2 middle = new HexCell(Columns / 2, Rows / 2).Centre;
        var laid = new HexSlab[slabs.Length];
        foreach (int i in Enumerable.Range(0, slabs.Length).OrderByDescending(i => slabs[i].Cells.Length))
        {
            HexCell place = Enumerable.Range(0, Columns * Rows).Select(cell => new HexCell(cell % Columns, cell / Columns))
                .Where(centre => Array.TrueForAll(slabs[i].CellsAt(centre), cell => cell.Column is >= 0 and < Columns
                    && cell.Row is >= 0 and < Rows && !taken.Contains(cell)))
                .MinBy(centre => slabs[i].CellsAt(centre).Max(cell => Vector2.Distance(cell.Centre / _shape, middle / _shape)));
            laid[i] = slabs[i] with { Tray = place };
            foreach (HexCell cell in laid[i].CellsAt(place))
                taken.UnionWith([cell, .. beside(cell)]);
        }

        return laid;
    }
}
