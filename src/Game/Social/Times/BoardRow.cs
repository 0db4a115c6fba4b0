using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Somebody's best time on a level.</summary>
public sealed class BoardRow : Component
{
    public Label? Rank, Score;

    /// <summary>Lies on the player's own.</summary>
    public Node? Own;

    public static string TimeOf(BoardEntry entry) => UtilityClass.MillisecondsToHoursFormat((float)Math.Clamp(entry.Score, 0, int.MaxValue));

    /// <param name="write">Writes a score that isn't a time.</param>
    public static void Fill(PlayerList? list, IReadOnlyList<BoardEntry> entries, Func<BoardEntry, string>? write = null)
    {
        if (list == null)
            return;
        list.Fill(entries.Select(entry => new HarbourPlayer(entry.Player, entry.Name, 0, "", 0, 0)), 3);
        foreach ((QuorFriendUserProfile row, BoardEntry entry) in list.Shown.Zip(entries))
            row.Node.Get<BoardRow>()?.Show(entry, (write ?? TimeOf)(entry));
    }

    private void Show(BoardEntry entry, string score)
    {
        Rank?.Text = $"{entry.Rank + 1}";
        Score?.Text = score;
        Own?.IsOn = entry.Player == DataManager.Instance.userData.PlayerID;
    }
}
