using Engine;

namespace Korb_Mirel;

/// <summary>Asks before a chapter or a level is downloaded or removed, unless the player wants no more questions; and tells if it didn't come.</summary>
public sealed class AddressableDownloadPopUp : Component
{
    public Node? AddressableDownloadChapter, AddressableDeleteChapter, AddressableDownloadLevel, AddressableDeleteLevel;

    /// <summary>Told when a download has stopped by itself.</summary>
    public Node? ErrorDialog;

    /// <summary>How much there is to come, and how much room would be won.</summary>
    public Label? DownloadBundleSizeText, AddressableDeleteBundleSizeText, DownloadLevelSizeText, DeleteLevelSizeText;

    private int _chapter, _level; // That the question is about.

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
