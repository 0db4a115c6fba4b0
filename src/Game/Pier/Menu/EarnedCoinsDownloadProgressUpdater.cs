using Engine;

namespace Korb_Mirel;

/// <summary>How far a barrow is on its way.</summary>
public sealed class EarnedCoinsDownloadProgressUpdater : Component
{
    public int gameIndex;
    public Picture? progressImg;
    public Node? gameObj;

    public void UpdateProgress(int id, float progress)
    {
        if (id != gameIndex)
            return;
        gameObj?.Show();
        progressImg?.Fill = progress;
    }

    public void DownloadCompleted(int id, bool status)
    {
        if (id == gameIndex)
            gameObj?.Hide();
    }

    protected override void Enabled()
    {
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
