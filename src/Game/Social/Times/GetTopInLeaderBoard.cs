using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The three best players of a level, from its menu. Time stands still while they are read.</summary>
public sealed class GetTopInLeaderBoard : Component
{
    private const int Rows = 3, AllRows = 100;
    private const float PanelSeconds = 0.4f; // It opens first.

    public Node? LeaderBoardPopUp;
    public PlayerList? Times;

    /// <summary>Leads here, once somebody has a time.</summary>
    public Node? leaderBoardBtn;

    /// <summary>For who wants to see them all; there while there are more than three.</summary>
    public Node? AllTimes;

    private bool _hasOpenedMenu;

    private static DataManager Hub => DataManager.Instance;

    public void Loadtop3Player()
    {
        if (LeaderBoardPopUp == null)
            return;
        _hasOpenedMenu = !Node.IsOn; // The level has called, not the player.
        Node.Show();
        LeaderBoardPopUp.Show();
        Later(PanelSeconds, Stop);
    }

    public void ClosePopUp()
    {
        if (LeaderBoardPopUp is not { IsOn: true })
            return;
        CancelCalls(Stop);
        LeaderBoardPopUp.Hide();
        Time.Scale = 1;
        if (_hasOpenedMenu)
            Node.Hide();
    }

    /// <summary>The whole board, in place of the first three.</summary>
    public async void ShowLeaderBoardCurrentLevel()
    {
        if (await Hub.GetScoresPlayers(Hub.GetLevelBoard(), AllRows) is not { } page || !this.Exists())
            return;
        BoardRow.Fill(Times, page.Entries);
        AllTimes?.Hide();
    }

    /// <summary>Whenever the menu opens. In a friend's challenge, time stands still for nobody.</summary>
    protected override async void Enabled()
    {
        if (CurrentActiveChallenge.IsInChallenge || Hub.GetLevelBoard() is not { Length: > 0 } board || await Hub.GetScoresPlayers(board, Rows) is not { Entries.Count: > 0 } page || !this.Exists())
            return;
        BoardRow.Fill(Times, page.Entries);
        AllTimes?.IsOn = page.Total > page.Entries.Count;
        leaderBoardBtn?.Show();
    }

    protected override void Created()
    {
        if (Scenes.Find<BaseLevelManager>(Node) is not { } level)
            return;
        level.getTopInLeaderBoard = this;
        level.TaskManager?.getTopInLeaderBoard = this;
    }

    private void Stop() => Time.Scale = 0;

    protected override void Disabled() => ClosePopUp();
}
