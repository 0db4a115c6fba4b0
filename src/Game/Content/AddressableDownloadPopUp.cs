using Engine;

namespace Korb_Mirel;

/// <summary>
/// The dialogs that ask before a chapter or level is downloaded or deleted, each with a box "don't ask again", and the one that reports a failed download, also
/// of a small game.
/// </summary>
public sealed class AddressableDownloadPopUp : Component
{
    public Node? AddressableDownloadChapter, AddressableDeleteChapter, AddressableDownloadLevel, AddressableDeleteLevel;

    /// <summary>Tells the player that the download has failed of what they have asked for. Not shown if they have cancelled it.</summary>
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
        DataManager.Instance.DownloadCompleted += OnSmallGame;
        if (Downloads is not { } downloads)
            return;
        downloads.ShowDownloadChapterPopUp += ShowAddressableDownloadChapter;
        downloads.ShowDeleteChapterPopUp += ShowAddressableDeleteChapter;
        downloads.ShowDownloadLevelPopUp += ShowAddressableDownloadLevel;
        downloads.ShowDeleteLevelPopUp += ShowAddressableDeleteLevel;
        downloads.OnQuorChapterDownloadFailed += OnChapterFailed;
        downloads.OnRequestedLevelFailed += ShowError;
    }

    protected override void Destroyed()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.DownloadCompleted -= OnSmallGame;
        if (Downloads is not { } downloads)
            return;
        downloads.ShowDownloadChapterPopUp -= ShowAddressableDownloadChapter;
        downloads.ShowDeleteChapterPopUp -= ShowAddressableDeleteChapter;
        downloads.ShowDownloadLevelPopUp -= ShowAddressableDownloadLevel;
        downloads.ShowDeleteLevelPopUp -= ShowAddressableDeleteLevel;
        downloads.OnQuorChapterDownloadFailed -= OnChapterFailed;
        downloads.OnRequestedLevelFailed -= ShowError;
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

    private void ShowError() => ErrorDialog?.Show();

    private void OnChapterFailed(int chapter, string reason)
    {
        if (reason == AddressableDownloadManager.LevelFailed)
            ShowError();
    }

    /// <summary>Called when the download of a small game has ended. Reports a failure, unless the loading page has asked for the game and does so itself.</summary>
    private void OnSmallGame(int game, bool isInstalled)
    {
        if (!isInstalled && !DataManager.IsLevelLoading && !File.Exists(BarrowContent.PathOf(BarrowContent.NameOf(game))))
            ShowError();
    }
}
