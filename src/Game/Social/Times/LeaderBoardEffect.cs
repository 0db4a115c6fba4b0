using Engine;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>After a level: its time goes to the board at the harbour, and the best of all and of friends can be looked at.</summary>
public sealed class LeaderBoardEffect : Component
{
    private const int All = 0, Friends = 1;

    /// <summary>Offered as soon as there is a list.</summary>
    public Node? ShowLeaderboardBtn;

    public Node? LeaderboardPage;
    public PlateTabs? Scopes;
    public PlayerList? Times;
    public Label? PlayerRankText, PlayerNameText, PlayerScoreText;

    /// <summary>Said to somebody who is alone on the board.</summary>
    public Node? OnlyYou;

    private int _scope, _load;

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
        int load = ++_load;
        Times?.Wait();
        string board = Hub.GetLevelBoard();
        BoardEntry? own = await Hub.GetPlayerScore(board);
        BoardPage? page = await Hub.GetScoresPlayers(board, friends: _scope == Friends);
        if (!this.Exists() || load != _load)
            return; // Another list was asked for.
        if (own != null)
        {
            PlayerRankText?.Text = $"{own.Rank + 1}";
            PlayerNameText?.Text = own.Name;
            PlayerScoreText?.Text = BoardRow.TimeOf(own);
        }

        if (page == null)
        {
            Times?.GiveUp();
            return;
        }

        BoardRow.Fill(Times, page.Entries);
        bool isAlone = page.Entries.Count == 1 && own is { Rank: 0 }; // Alone among friends isn't alone.
        OnlyYou?.IsOn = isAlone;
        PlayerRankText?.Node.Parent?.IsOn = own != null && !isAlone; // Who has skipped the level may have no time, and who is alone finds it in the list.
        if (page.Entries.Count > 0)
            ShowLeaderboardBtn?.Show();
    }

    protected override void Started()
    {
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
