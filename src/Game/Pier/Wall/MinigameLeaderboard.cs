using System.Text.Json;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>The board of a small game that is played against the clock. What was read last stays here for any page that shows it.</summary>
public sealed class MinigameLeaderboard : Component
{
    private const int MostRows = 250, OnPodium = 3;

    public List<BoardEntry> top3Players = [], remainingPlayers = [];

    /// <summary>What a player tells about themselves beside the score.</summary>
    public sealed record ScoreMetadata(int playerAvatar, string country);

    public static MinigameLeaderboard? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    private Boards Boards => new(Hub.Harbour, Token);

    public async void AddScoreWithMetadata(string leaderboardId, int score)
    {
        UserData player = Hub.userData;
        BoardEntry? entry = await Boards.Report(leaderboardId, score, JsonSerializer.Serialize(new ScoreMetadata(player.PlayerUserImage, player.CountryForOthers())));
        Log.Write(entry == null ? $"The score {score} didn't reach the board {leaderboardId}." : JsonSerializer.Serialize(entry));
    }

    /// <returns>Whether somebody has answered.</returns>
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

    /// <summary>Elsewhere, others play.</summary>
    public void Forget() => (top3Players, remainingPlayers) = ([], []);

    /// <summary>Other people's machines have written it.</summary>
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
