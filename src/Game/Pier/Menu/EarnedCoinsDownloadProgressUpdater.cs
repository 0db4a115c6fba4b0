using Engine;

namespace Korb_Mirel;

/// <summary>Shows on the card of a small game how much of it is downloaded.</summary>
public sealed class EarnedCoinsDownloadProgressUpdater : Component
{
    public int gameIndex; // Number of the game.
    public Picture? progressImg; // Filled as far as the game is downloaded.
    public Node? gameObj; // Shown during the download.

    /// <param name="id">Number of the game.</param>
    /// <param name="progress">From 0 to 1.</param>
    public void UpdateProgress(int id, float progress)
    {
        if (id != gameIndex)
            return;
        gameObj?.Show();
        progressImg?.Fill = progress;
    }

    /// <param name="id">Number of the game.</param>
    /// <param name="status">Without effect.</param>
    public void DownloadCompleted(int id, bool status)
    {
        if (id == gameIndex)
            gameObj?.Hide();
    }

    protected override void Enabled()
    {
        gameObj?.Hide(); // The download may have ended while the card was hidden. If not, its next progress shows this again.
        DataManager.Instance.MiniGamesProgressUpdater += UpdateProgress;
        DataManager.Instance.DownloadCompleted += DownloadCompleted;
    }

    protected override void Disabled()
    {
        if (DataManager.Instance.Alive() is not { } hub)
            return;
        hub.MiniGamesProgressUpdater -= UpdateProgress;
        hub.DownloadCompleted -= DownloadCompleted;
    }
}
