using Engine;

namespace Korb_Mirel;

/// <summary>Asks before a chapter is downloaded or removed, unless the player wants no more questions; and tells if it didn't come.</summary>
public sealed class AddressableDownloadPopUp : Component
{
    public Node? AddressableDownloadChapter, AddressableDeleteChapter;

    /// <summary>Told when a download has stopped by itself.</summary>
    public Node? Trouble;

    /// <summary>How much there is to come, and how much room would be won.</summary>
    public Label? DownloadBundleSizeText, AddressableDeleteBundleSizeText;

    private int _chapter;

    private static AddressableDownloadManager? Downloads => AddressableDownloadManager.Instance.Alive();

    private static GameData Data => DataManager.Instance.gameData;

    public void OnClickAddressableDownloadChapterButton()
    {
        HideAll();
        Downloads?.OnStartDownloadQuorChapter(_chapter);
    }

    public void OnClickAddressableDeleteChapterButton()
    {
        HideAll();
        Downloads?.DeleteQuorChapter(_chapter);
    }

    public void HideAll()
    {
        AddressableDownloadChapter?.Hide();
        AddressableDeleteChapter?.Hide();
        Trouble?.Hide();
    }

    public void OnAddressableDownloadChapterToggle(bool isOn)
    {
        Data.DontShowDownloadChapterPanel = isOn;
        DataManager.Instance.SaveGameData();
    }

    public void OnAddressableDeleteChapterToggle(bool isOn)
    {
        Data.DontShowDeleteChapterPanel = isOn;
        DataManager.Instance.SaveGameData();
    }

    protected override void Started()
    {
        if (Downloads is not { } downloads)
            return;
        downloads.ShowDownloadChapterPopUp += ShowAddressableDownloadChapter;
        downloads.ShowDeleteChapterPopUp += ShowAddressableDeleteChapter;
        downloads.OnQuorChapterDownloadFailed += ShowTrouble;
    }

    protected override void Destroyed()
    {
        if (Downloads is not { } downloads)
            return;
        downloads.ShowDownloadChapterPopUp -= ShowAddressableDownloadChapter;
        downloads.ShowDeleteChapterPopUp -= ShowAddressableDeleteChapter;
        downloads.OnQuorChapterDownloadFailed -= ShowTrouble;
    }

    private void ShowAddressableDownloadChapter(int chapter, string size)
    {
        _chapter = chapter;
        DownloadBundleSizeText?.Text = size;
        AddressableDownloadChapter?.Show();
    }

    private void ShowAddressableDeleteChapter(int chapter, string size)
    {
        _chapter = chapter;
        AddressableDeleteBundleSizeText?.Text = size;
        AddressableDeleteChapter?.Show();
    }

    private void ShowTrouble(int chapter, string reason)
    {
        if (reason == AddressableDownloadManager.LevelFailed)
            Trouble?.Show();
    }
}
