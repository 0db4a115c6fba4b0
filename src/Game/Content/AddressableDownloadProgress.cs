using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Shows whether a chapter or level is downloaded, is being downloaded, or neither, with the buttons that download, cancel and delete. Scenes may leave out any
/// part.
/// </summary>
public sealed class AddressableDownloadProgress : Component
{
    /// <summary>
    /// The object that contains the buttons, pictures and texts below. Hidden if the server offers no download, or the level is installed with the game.
    /// </summary>
    public Node? AllParent;

    // Each part is shown while its button would do something.
    public Node? DownloadButtonParent, RemoveButtonParent, CancelChapterParent, DownloadProgressParent, DownloadedImageParent, BundleSizeParent;
    public Button? DownloadChapterButton, RemoveChapterButton, CancelChapterButton;
    public Picture? DownloadProgressImage;
    public Label? BundleSizeText;

    /// <summary>True if this is about a whole chapter, false if it is about the level <see cref="CurrentLevelNumber"/>.</summary>
    public bool IsDownloadChapter = true;

    /// <summary>
    /// True if code sets the chapter, by <see cref="SetCurrentLevelCategory"/>. False to take the player's current chapter each time that the object is shown.
    /// </summary>
    public bool CustomCurrentCategory = true;

    public EnumLevelCategory LevelCategory;
    public int CurrentLevelNumber;

    private static DataManager Hub => DataManager.Instance;

    private static GameData Data => Hub.gameData;

    private static AddressableDownloadManager? Downloads => AddressableDownloadManager.Instance.Alive();

    private int CurrentCategory => (int)LevelCategory + 1;

    public void SetCurrentLevelCategory(EnumLevelCategory levelCategory)
    {
        LevelCategory = levelCategory;
        SetButtonStatus();
    }

    public void SetCurrentLevelNumber(int levelNumber)
    {
        CurrentLevelNumber = levelNumber;
        SetCurrentLevelCategory(UtilityClass.GetCategoryFromLevelNumber(levelNumber));
    }

    protected override void Started()
    {
        DownloadChapterButton?.OnClick.Add(DownloadAllFilesProcess);
        RemoveChapterButton?.OnClick.Add(DeleteAllFilesProcess);
        CancelChapterButton?.OnClick.Add(() => Downloads?.CancelQuorChapter(CurrentCategory));
    }

    protected override void Enabled()
    {
        if (!CustomCurrentCategory)
            LevelCategory = Data.CurrentLevelCategory;
        SetButtonStatus();
        Hub.OnUIUpdate += SetButtonStatus; // The list of offered downloads may be loaded only after this.
        if (Downloads is not { } downloads)
            return;
        downloads.OnQuorChapterDownloadStarted += OnChapter;
        downloads.OnQuorChapterDownloadCompleted += OnChapter;
        downloads.OnQuorChapterDownloadFailed += OnChapterFailed;
        downloads.OnQuorChapterDownloadProgress += OnChapterProgress;
        downloads.OnQuorLevelDownloadStarted += OnLevel;
        downloads.OnQuorLevelDownloadCompleted += OnLevel;
        downloads.OnQuorLevelDownloadFailed += OnLevelFailed;
        downloads.OnQuorLevelDownloadProgress += OnLevelProgress;
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= SetButtonStatus;
        if (Downloads is not { } downloads)
            return;
        downloads.OnQuorChapterDownloadStarted -= OnChapter;
        downloads.OnQuorChapterDownloadCompleted -= OnChapter;
        downloads.OnQuorChapterDownloadFailed -= OnChapterFailed;
        downloads.OnQuorChapterDownloadProgress -= OnChapterProgress;
        downloads.OnQuorLevelDownloadStarted -= OnLevel;
        downloads.OnQuorLevelDownloadCompleted -= OnLevel;
        downloads.OnQuorLevelDownloadFailed -= OnLevelFailed;
        downloads.OnQuorLevelDownloadProgress -= OnLevelProgress;
    }

    private void SetButtonStatus()
    {
        bool isHere = (IsDownloadChapter ? Data.DownloadedQuorChapters : Data.DownloadedQuorLevels).Contains(IsDownloadChapter ? CurrentCategory : CurrentLevelNumber);
        bool isChapterComing = Downloads?.QuorDownloadChapterHandles.ContainsKey(CurrentCategory) == true;
        bool isComing = IsDownloadChapter ? isChapterComing : Downloads?.QuorDownloadLevelHandles.ContainsKey(CurrentLevelNumber) == true;
        int[] levels = AddressableDownloadManager.LevelsOf(CurrentCategory);
        AllParent?.IsOn = IsDownloadChapter ? levels.Length > 0 : levels.Contains(CurrentLevelNumber);
        DownloadButtonParent?.IsOn = !isHere && !isComing;
        RemoveButtonParent?.IsOn = !isChapterComing && (isHere || (IsDownloadChapter && AddressableDownloadManager.HasAnyOf(CurrentCategory)));
        DownloadedImageParent?.IsOn = isHere;
        CancelChapterParent?.IsOn = isComing && IsDownloadChapter;
        DownloadProgressParent?.IsOn = isComing;
        BundleSizeParent?.IsOn = isHere;
        BundleSizeText?.Text = AddressableDownloadManager.SizeOf(levels);
        if (!isComing || !IsDownloadChapter) // The progress of a chapter is reported in each frame, that of a level only when it changes.
            DownloadProgressImage?.Fill = (Downloads?.PercentOf(CurrentLevelNumber) ?? 0) / 100f;
    }

    private void DownloadAllFilesProcess()
    {
        if (!UtilityClass.IsConnectedToInternet())
            Hub.NoInternetPopUp?.Invoke();
        else if (IsDownloadChapter)
            Downloads?.AskToDownloadChapter(CurrentCategory);
        else
            Downloads?.AskToDownloadLevel(CurrentCategory, CurrentLevelNumber);
    }

    private void DeleteAllFilesProcess()
    {
        if (IsDownloadChapter)
            Downloads?.AskToDeleteChapter(CurrentCategory);
        else
            Downloads?.AskToDeleteLevel(CurrentCategory, CurrentLevelNumber);
    }

    private void OnChapter(int chapter)
    {
        if (chapter == CurrentCategory)
            SetButtonStatus();
    }

    private void OnChapterFailed(int chapter, string reason) => OnChapter(chapter);

    private void OnChapterProgress(int chapter, float percent)
    {
        if (IsDownloadChapter && chapter == CurrentCategory)
            DownloadProgressImage?.Fill = percent / 100;
    }

    private void OnLevel(int level)
    {
        if (IsDownloadChapter || level == CurrentLevelNumber)
            SetButtonStatus();
    }

    private void OnLevelFailed(int level, string reason) => OnLevel(level);

    private void OnLevelProgress(int level, float percent)
    {
        if (!IsDownloadChapter && level == CurrentLevelNumber)
            DownloadProgressImage?.Fill = percent / 100;
    }
}
