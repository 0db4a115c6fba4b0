using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The level's leaderboard on the result page. First sends the player's time to it, then loads the fastest players: all, or only friends. Not shown after a
/// friend's challenge.
/// </summary>
public sealed class LeaderBoardEffect : Component
{
    private const int All = 0, Friends = 1;

    /// <summary>The button that opens the leaderboard. Shown once that is loaded, if it has any entries.</summary>
    public Node? ShowLeaderboardBtn;

    public Node? LeaderboardPage;
    public TabBar? Scopes;
    public PlayerList? Times;
    public Label? LevelNumberText, PlayerRankText, PlayerNameText, PlayerScoreText;

    /// <summary>The text that is shown if the list has only the player, who is also the fastest of all players on this level.</summary>
    public Node? OnlyYou;

    private int _scope, _lastLoad;
    private int _listedScope; // Whose times are in the list. Differs from the chosen scope until its times are loaded.

    private static DataManager Hub => DataManager.Instance;

    public void OpenLeaderboard()
    {
        LeaderboardPage?.Show();
        Scopes?.Choose(_scope);
    }

    public void CloseLeaderboard() => LeaderboardPage?.Hide();

    public void ShowAll() => Choose(All);

    public void ShowFriends() => Choose(Friends);

    public async void Refresh()
    {
        int load = ++_lastLoad;
        Times?.Wait();
        string board = Hub.GetLevelBoard();
        BoardEntry? own = await Hub.GetPlayerScore(board);
        BoardPage? page = await Hub.GetScoresPlayers(board, friends: _scope == Friends);
        if (!this.Exists() || load != _lastLoad)
            return; // A newer list is being loaded.
        if (own != null)
        {
            PlayerRankText?.Text = $"{own.Rank + 1}";
            PlayerNameText?.Text = own.Name;
            PlayerScoreText?.Text = BoardRow.TimeOf(own);
        }

        if (page == null)
        {
            Times?.GiveUp(keepsRows: _listedScope == _scope);
            return;
        }

        _listedScope = _scope;
        BoardRow.Fill(Times, page.Entries);
        bool isAlone = page.Entries.Count == 1 && own is { Rank: 0 }; // The rank counts all players, also in the list of friends.
        OnlyYou?.IsOn = isAlone;
        PlayerRankText?.Node.Parent?.IsOn = own != null && !isAlone; // Players who have skipped the level may have no time. Those who are alone see it in the list.
        if (page.Entries.Count > 0)
            ShowLeaderboardBtn?.Show();
    }

    protected override void Started()
    {
        LevelNumberText?.Text = ChapterInfo.LevelName(Hub.gameData.CurrentLevel);
        if (!CurrentActiveChallenge.IsInChallenge)
            Hub.AddLevelTime(() => Refresh());
    }

    protected override void Disabled() => UtilityData.LEVEL_SKIPED = 0;

    private void Choose(int scope)
    {
        if (_scope == scope)
            return;
        _scope = scope;
        Scopes?.Choose(scope);
        Refresh();
    }
}
