using System.Text.Json;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The leaderboards of small games that are played against the clock. They are kept on the server; the one that was loaded last stays here for pages.
/// </summary>
public sealed class MinigameLeaderboard : Component
{
    private const int MostRows = 250, OnPodium = 3;

    public List<BoardEntry> top3Players = [], remainingPlayers = []; // The leaderboard that was loaded last.

    /// <summary>
    /// What others see of a player beside the score: index of the portrait, from 0, and English name of the country, such as "Germany"; empty if it is hidden.
    /// </summary>
    public sealed record ScoreMetadata(int playerAvatar, string country);

    public static MinigameLeaderboard? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    private Boards Boards => new(Hub.Harbour, Token);

    /// <summary>
    /// Sends the player's score, portrait and country to the server. The caller doesn't wait for that. If it fails, this is only noted in the log.
    /// </summary>
    /// <param name="leaderboardId">Name of the leaderboard on the server, such as <c>long-wall</c>.</param>
    /// <param name="score">Milliseconds, for boards that compare times.</param>
    public async void AddScoreWithMetadata(string leaderboardId, int score)
    {
        UserData player = Hub.userData;
        string metadata = JsonSerializer.Serialize(new ScoreMetadata(player.ImageForOthers(), player.CountryForOthers()));
        BoardEntry? entry = await Boards.Report(leaderboardId, score, metadata);
        Log.Write(entry == null ? $"The score {score} didn't reach the board {leaderboardId}." : JsonSerializer.Serialize(entry));
    }

    /// <summary>Loads the best 250 scores of a leaderboard into <see cref="top3Players"/> and <see cref="remainingPlayers"/>.</summary>
    /// <param name="leaderboardId">Name of the leaderboard on the server, such as <c>long-wall</c>.</param>
    /// <returns>False if the server didn't answer. The lists don't change in this case.</returns>
    public async Task<bool> LoadAndSeparateLeaderboard(string leaderboardId)
    {
        if (await Boards.Top(leaderboardId, MostRows, friends: false) is not { } page)
        {
            Log.Write("Error loading leaderboard: nobody answers");
            return false;
        }

        if (page.Entries.Count == 0)
            Log.Write("No scores found in the leaderboard.");
        top3Players = [.. page.Entries.Take(OnPodium)];
        remainingPlayers = [.. page.Entries.Skip(OnPodium)];
        LogEntries("Top 3 Players:", top3Players);
        LogEntries("Remaining Players:", remainingPlayers);
        return true;
    }

    /// <summary>Empties the lists. Called when the player joins another server, which has other players.</summary>
    public void Forget() => (top3Players, remainingPlayers) = ([], []);

    /// <summary>Reads what another player's computer has sent with a score. That may be anything.</summary>
    /// <param name="metadata">A <see cref="ScoreMetadata"/> as JSON text.</param>
    /// <returns>Null if it can't be read.</returns>
    public ScoreMetadata? GetScoreMetadata(object? metadata)
    {
        if (metadata == null)
            return null;
        try
        {
            ScoreMetadata? read = JsonSerializer.Deserialize<ScoreMetadata>(metadata as string ?? JsonSerializer.Serialize(metadata));
            return read == null ? null : read with { country = PlayerText.Line(read.country ?? "") };
        }
        catch (JsonException trouble)
        {
            Log.Write($"Error parsing metadata: {trouble.Message}");
            return null;
        }
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    private void LogEntries(string heading, List<BoardEntry> entries)
    {
        Log.Write(heading);
        foreach (BoardEntry entry in entries)
        {
            Log.Write($"Rank: {entry.Rank}, Player: {entry.Player}, Score: {entry.Score}");
            if (GetScoreMetadata(entry.Data) is { } metadata)
                Log.Write($"{metadata.playerAvatar}\n{metadata.country}");
        }
    }
}
