// A player who leaves Small Fry finds all creatures again. The variant with levels saves only the level.
using System.Globalization;
using Engine;

namespace Quor_Common.ExtraHex;

public sealed partial class Manager
{
    private const string BoardKey = "P9_Board";

    public Node? ResetQuestion; // Dialog that asks whether to begin again.

    /// <summary>Opens the dialog that asks whether to begin Small Fry again, unless no creature has been placed yet.</summary>
    public void AskToReset() => ResetQuestion?.IsOn = presentCards.Count > 0;

    /// <summary>Saves the kind of the next creature, then that of the creature in each pool, or 0 if the pool is empty.</summary>
    private void SaveBoard()
    {
        if (Goal == null && SpwanedObject is { } next)
            App.Preferences.Set(BoardKey, string.Join(',', [next.value, .. allPoints.Select(static pool => pool.card?.value ?? 0)]));
    }

    private void ForgetBoard()
    {
        if (Goal == null)
            App.Preferences.Remove(BoardKey);
    }

    /// <summary>Fills the pools, which must be empty.</summary>
    /// <param name="board">As <see cref="SaveBoard"/> has saved it. Empty if nothing was saved.</param>
    private void RestoreBoard(string board)
    {
        if (Goal != null || board == "")
            return;
        int[] kinds = [.. board.Split(',').Select(static kind => int.Parse(kind, CultureInfo.InvariantCulture))];
        Release(SpwanedObject!);
        ShowNext(kinds[0]);
        foreach ((Point pool, int kind) in allPoints.Zip(kinds.Skip(1)).Where(static saved => saved.Second > 0))
            PutInto(GetCard(kind), pool);
        SaveBoard();
        if (presentCards.Find(static card => card.CurrentPoint!.Cluster(card.value).Count >= MinGroup) is not { } grown)
            return;
        presentCards.Remove(grown); // The player has left between two merges. The second follows now.
        presentCards.Add(grown);
        searchMatches();
    }
}
