// What lies in the hole, as text.
using System.Globalization;

namespace Quor_Common.Earned_Coins.P10;

public sealed partial class TileRegion
{
    private const char HintMark = '?';

    /// <summary>
    /// Describes each slab in the hole by its <see cref="Piece.id"/> and the cell of its middle, as in <c>2:3,1</c>. Hints follow, as in <c>?2:3,1</c>.
    /// </summary>
    internal IEnumerable<string> Describe() =>
    [
        .. pieces.Where(static piece => piece.status == PieceStatus.OnBoard).Select(static piece => $"{piece.id}:{piece.boardPositions[0]}"),
        .. hintPieces.Select(hint => $"{HintMark}{hint.Key}:{slots.Keys.First(cell => cell.Centre == hint.Value.Position)}"),
    ];

    /// <summary>
    /// Puts a slab into the hole, or shows a hint. Does nothing if it doesn't fit, because another version of the game has changed the level.
    /// </summary>
    /// <param name="thing">As <see cref="Describe"/> returns it.</param>
    internal void Restore(string thing)
    {
        string[] parts = thing.TrimStart(HintMark).Split(':');
        if (pieces.ElementAtOrDefault(int.Parse(parts[0], CultureInfo.InvariantCulture)) is not { } piece)
            return;
        var place = HexCell.Read(parts[1]);
        Tile[] tiles = [.. piece.Slab.CellsAt(place).Select(cell => slots.GetValueOrDefault(cell)).OfType<Tile>()];
        if (tiles.Length < piece.Slab.Cells.Length)
            return;
        if (thing[0] == HintMark)
            ShowHint(piece, place);
        else if (!Array.Exists(tiles, static tile => tile.hasCover))
            piece.Lay(tiles);
    }
}
