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

    public static string TimeOf(Entry entry) => UtilityClass.MillisecondsToHoursFormat((float)Math.Clamp(entry.Score, 0, int.MaxValue));

    /// <param name="write">Writes a score that isn't a time.</param>
    public static void Fill(PlayerList? list, IReadOnlyList<Entry> entries, Func<Entry, string>? write = null)
    {
        if (list == null)
            return;
        list.Fill(entries.Select(entry => new HarbourPlayer(entry.Player, entry.Name, 0, "", 0, 0)), 3);
        foreach ((QuorFriendUserProfile row, Entry entry) in list.Shown.Zip(entries))
            row.Node.Get<BoardRow>()?.Show(entry, (write ?? TimeOf)(entry));
    }

    private void Show(Entry entry, string score)
    {
        Rank?.Text = $"{entry.Rank + 1}";
        Score?.Text = score;
        Own?.IsOn = entry.Player == DataManager.Instance.userData.PlayerID;
    }
}
