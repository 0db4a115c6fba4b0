using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>The page with the leaderboard of the players who have finished the most levels.</summary>
public sealed class MostLevelsPage : Component
{
    private const string Board = "levels-completed";
    private const int Rows = 100;

    public PlayerList? List;

    public async void Open()
    {
        Node.Show();
        List?.Wait();
        BoardPage? page = await DataManager.Instance.GetScoresPlayers(Board, Rows);
        if (!this.Exists())
            return;
        if (page != null)
            BoardRow.Fill(List, page.Entries, entry => entry.Score.ToString("N0", CultureInfo.CurrentCulture));
        else
            List?.GiveUp();
    }
}
