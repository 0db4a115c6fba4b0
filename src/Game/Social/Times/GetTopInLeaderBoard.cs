using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The list of the three fastest players on the level, which opens from the level's menu. The game's time stands still while it is open.</summary>
public sealed class GetTopInLeaderBoard : Component
{
    private const int Rows = 3, AllRows = 100;
    private const float OpeningSeconds = 0.4f; // The panel's opening animation; the game's time stops after it.

    public Node? LeaderBoardPopUp;
    public PlayerList? Times;

    /// <summary>The button that opens the list of the fastest players. Shown once that is loaded, if anybody has finished this level.</summary>
    public Node? leaderBoardBtn;

    /// <summary>The button that shows up to a hundred players instead of three. Hidden if no more than three have finished the level.</summary>
    public Node? AllTimes;

    private bool _hasOpenedMenu;
    private int _lastLoad;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Opens the list of the level's fastest players, and also the menu that contains it, if that is closed.</summary>
    public void Loadtop3Player()
    {
        if (LeaderBoardPopUp == null)
            return;
        _hasOpenedMenu = !Node.IsOn; // The menu is closed if the level calls this, not the player's tap.
        Node.Show();
        LeaderBoardPopUp.Show();
        Later(OpeningSeconds, StopTime);
    }

    public void ClosePopUp()
    {
        if (LeaderBoardPopUp is not { IsOn: true })
            return;
        CancelCalls(StopTime);
        LeaderBoardPopUp.Hide();
        Time.Scale = 1;
        if (_hasOpenedMenu)
            Node.Hide();
    }

    /// <summary>Loads and shows the hundred fastest players on this level instead of the first three.</summary>
    public async void ShowLeaderBoardCurrentLevel()
    {
        int load = ++_lastLoad;
        if (await Hub.GetScoresPlayers(Hub.GetLevelBoard(), AllRows) is not { } page || !this.Exists() || load != _lastLoad)
            return;
        BoardRow.Fill(Times, page.Entries);
        AllTimes?.Hide();
    }

    /// <summary>
    /// Loads the three fastest players whenever the level's menu opens. Not during a friend's challenge, since opening their list would stop the challenge's
    /// clock.
    /// </summary>
    protected override async void Enabled()
    {
        if (CurrentActiveChallenge.IsInChallenge || Hub.GetLevelBoard() is not { Length: > 0 } board)
            return;
        int load = ++_lastLoad;
        if (await Hub.GetScoresPlayers(board, Rows) is not { Entries.Count: > 0 } page || !this.Exists() || load != _lastLoad)
            return; // The player may have asked for all rows meanwhile.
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

    private void StopTime() => Time.Scale = 0;

    protected override void Disabled() => ClosePopUp();
}
