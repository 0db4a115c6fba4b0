using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The three best players of a level, from its menu. Time stands still while they are read.</summary>
public sealed class GetTopInLeaderBoard : Component
{
    private const int Rows = 3;
    private const float PanelSeconds = 0.4f; // It opens first.

    public Node? LeaderBoardPopUp;
    public PlayerList? Times;

    /// <summary>Leads here, once somebody has a time.</summary>
    public Node? leaderBoardBtn;

    private bool _hasOpenedMenu;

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

    /// <summary>Whenever the menu opens. In a friend's challenge, time stands still for nobody.</summary>
    protected override async void Enabled()
    {
        DataManager hub = DataManager.Instance;
        if (CurrentActiveChallenge.IsInChallenge || hub.GetLevelBoard() is not { Length: > 0 } board || await hub.GetScoresPlayers(board, Rows) is not { Entries.Count: > 0 } page || !this.Exists())
            return;
        BoardRow.Fill(Times, page.Entries);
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
