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

    public static void Fill(PlayerList? list, IReadOnlyList<Entry> entries)
    {
        if (list == null)
            return;
        list.Fill(entries.Select(entry => new HarbourPlayer(entry.Player, entry.Name, 0, "", 0, 0)), 3);
        foreach ((QuorFriendUserProfile row, Entry entry) in list.Shown.Zip(entries))
            row.Node.Get<BoardRow>()?.Show(entry);
    }

    private void Show(Entry entry)
    {
        Rank?.Text = $"{entry.Rank + 1}";
        Score?.Text = TimeOf(entry);
        Own?.IsOn = entry.Player == DataManager.Instance.userData.PlayerID;
    }
}
