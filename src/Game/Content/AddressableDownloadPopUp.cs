using Engine;

namespace Korb_Mirel;

/// <summary>
/// The dialogs that ask before a chapter or level is downloaded or deleted, each with a box "don't ask again", and the one that reports a failed download.
/// </summary>
public sealed class AddressableDownloadPopUp : Component
{
    public Node? AddressableDownloadChapter, AddressableDeleteChapter, AddressableDownloadLevel, AddressableDeleteLevel;

    /// <summary>Tells the player that the download of a chapter has failed. Not shown if the player has cancelled it.</summary>
    public Node? ErrorDialog;

    /// <summary>The size of what is to be downloaded or deleted: of a chapter in the first two, of a level in the others.</summary>
    public Label? DownloadBundleSizeText, AddressableDeleteBundleSizeText, DownloadLevelSizeText, DeleteLevelSizeText;

    private int _chapter, _level; // What the open dialog asks about.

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

    public void OnClickAddressableDownloadLevelButton()
    {
        HideAll();
        Downloads?.OnStartDownloadQuorLevel(_chapter, _level, true);
    }

    public void OnClickAddressableDeleteLevelButton()
    {
        HideAll();
        Downloads?.DeleteQuorLevel(_chapter, _level);
    }

    public void HideAll()
    {
        AddressableDownloadLevel?.Hide();
        AddressableDeleteLevel?.Hide();
        AddressableDownloadChapter?.Hide();
        AddressableDeleteChapter?.Hide();
        ErrorDialog?.Hide();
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

    public void OnAddressableDownloadLevelToggle(bool isOn)
    {
        Data.DontShowDownloadLevelPanel = isOn;
        DataManager.Instance.SaveGameData();
    }

    public void OnAddressableDeleteLevelToggle(bool isOn)
    {
        Data.DontShowDeleteLevelPanel = isOn;
        DataManager.Instance.SaveGameData();
    }

    protected override void Started()
    {
        if (Downloads is not { } downloads)
            return;
        downloads.ShowDownloadChapterPopUp += ShowAddressableDownloadChapter;
        downloads.ShowDeleteChapterPopUp += ShowAddressableDeleteChapter;
        downloads.ShowDownloadLevelPopUp += ShowAddressableDownloadLevel;
        downloads.ShowDeleteLevelPopUp += ShowAddressableDeleteLevel;
        downloads.OnQuorChapterDownloadFailed += ShowError;
    }

    protected override void Destroyed()
    {
        if (Downloads is not { } downloads)
            return;
        downloads.ShowDownloadChapterPopUp -= ShowAddressableDownloadChapter;
        downloads.ShowDeleteChapterPopUp -= ShowAddressableDeleteChapter;
        downloads.ShowDownloadLevelPopUp -= ShowAddressableDownloadLevel;
        downloads.ShowDeleteLevelPopUp -= ShowAddressableDeleteLevel;
        downloads.OnQuorChapterDownloadFailed -= ShowError;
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

    private void ShowAddressableDownloadLevel(int chapter, int level) => AskAbout(chapter, level, AddressableDownloadLevel, DownloadLevelSizeText);

    private void ShowAddressableDeleteLevel(int chapter, int level) => AskAbout(chapter, level, AddressableDeleteLevel, DeleteLevelSizeText);

    private void AskAbout(int chapter, int level, Node? question, Label? size)
    {
        (_chapter, _level) = (chapter, level);
        size?.Text = AddressableDownloadManager.SizeOf([level]);
        question?.Show();
    }

    private void ShowError(int chapter, string reason)
    {
        if (reason == AddressableDownloadManager.LevelFailed)
            ErrorDialog?.Show();
    }
}
