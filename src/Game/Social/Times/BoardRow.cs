using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>The row of a leaderboard: a player's rank and score. The player's name is shown by a <see cref="QuorFriendUserProfile"/> beside it.</summary>
public sealed class BoardRow : Component
{
    public Label? Rank, Score;

    /// <summary>Highlights the player's own row.</summary>
    public Node? Own;

    /// <summary>Writes a score of a level, which is a time in milliseconds, as hours, minutes and seconds, such as "01:02:03".</summary>
    public static string TimeOf(BoardEntry entry) => UtilityClass.MillisecondsToHoursFormat((float)Math.Clamp(entry.Score, 0, int.MaxValue));

    /// <summary>Replaces the rows of a list by the entries of a leaderboard.</summary>
    /// <param name="format">Turns a score into text. Null if the scores are times in milliseconds.</param>
    public static void Fill(PlayerList? list, IReadOnlyList<BoardEntry> entries, Func<BoardEntry, string>? format = null)
    {
        if (list == null)
            return;
        list.Fill(entries.Select(entry => new HarbourPlayer(entry.Player, entry.Name, 0, "", 0, 0)), scope: null);
        foreach ((QuorFriendUserProfile row, BoardEntry entry) in list.Shown.Zip(entries))
            row.Node.Get<BoardRow>()?.Show(entry, (format ?? TimeOf)(entry));
    }

    private void Show(BoardEntry entry, string score)
    {
        Rank?.Text = $"{entry.Rank + 1}";
        Score?.Text = score;
        Own?.IsOn = entry.Player == DataManager.Instance.userData.PlayerID;
    }
}
