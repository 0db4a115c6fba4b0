using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The page with the players who were fastest at the largest levels of The Long Wall: the first three on a podium, the next ones in a list below.
/// </summary>
public sealed class FastestPage : Component
{
    public List<MinigameLeaderboardData> Podium = []; // The first, second and third player.
    public MinigameLeaderboardData? miniLeaderboardPrefab; // Template of a row in the list.
    public Node? Rows, Busy, NoEntries; // Rows holds the list. Busy is shown while it loads, NoEntries if nobody has a time yet.

    private readonly List<Node> _rows = [];

    private static MinigameLeaderboard? Board => MinigameLeaderboard.Instance.Alive();

    public async void Open()
    {
        Node.Show();
        NoEntries?.Hide();
        Busy?.Show();
        Fill(); // Until the present times arrive, those that were loaded last are shown.
        bool hasAnswer = Board is { } board && await board.LoadAndSeparateLeaderboard(Quor_Common.Earn_Coins_P15.Manager.TimesBoard);
        if (!this.Exists())
            return;
        Busy?.Hide();
        Fill();
        NoEntries?.IsOn = hasAnswer && Board is { top3Players.Count: 0 };
    }

    private void Fill()
    {
        foreach (Node row in _rows)
            row.Destroy();
        _rows.Clear();
        for (int i = 0; i < Podium.Count; i++)
        {
            BoardEntry? entry = Board?.top3Players.ElementAtOrDefault(i);
            Podium[i].Node.IsOn = entry != null;
            if (entry != null)
                Show(Podium[i], entry);
        }

        foreach (BoardEntry entry in Board?.remainingPlayers ?? [])
        {
            Node row = miniLeaderboardPrefab!.Node.Copy(Rows);
            Show(row.Get<MinigameLeaderboardData>()!, entry);
            row.Show();
            _rows.Add(row);
        }
    }

    private static void Show(MinigameLeaderboardData row, BoardEntry entry)
    {
        MinigameLeaderboard.ScoreMetadata? about = entry.Data == "" ? null : Board!.GetScoreMetadata(entry.Data);
        string time = Formats.Tenths(TimeSpan.FromMilliseconds(Math.Min(entry.Score, int.MaxValue)));
        Art? flag = about is { country: not "" } ? QuorWorldFlags.Instance.Alive()?.GetWorldFlag(about.country) : null;
        row.UpdateValues(entry.Name, QuorUserProfileImages.Find(about?.playerAvatar ?? 0), time, flag);
        row.Rank?.Text = $"{entry.Rank + 1}";
    }
}
