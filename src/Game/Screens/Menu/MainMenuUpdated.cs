using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The menu's lists of chapters and small games, and the buttons to the pages for playing with others. This file: the picture and progress of the current
/// chapter, and its button to continue playing.
/// </summary>
public sealed partial class MainMenuUpdated : Component
{
    public MainMenuLevels? mainMenuLevels;
    public MainMenuPage? mainMenuPage;

    // The current chapter.
    public Picture? CurrentChapterImg;
    public Label? CurrentChapterName, progressText;
    public Picture? progressImg;
    public Button? Continue, LevelsButton;

    /// <summary>Covers the menu when the player wants to continue a chapter, and it isn't known yet whether the next level can be downloaded.</summary>
    public Node? Waiting;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Updates the picture, name and progress of the current chapter, beside the list of all chapters.</summary>
    public void SetCategory()
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int completed = UtilityClass.GetTotalNoOfLevelCompleted(category, Hub.levelData);
        int total = UtilityClass.GetTotalNoOfLevels(category, Hub.levelData);
        progressText?.Text = $"{completed}/{total}";
        progressImg?.Fill = total > 0 ? (float)completed / total : 0;
        CurrentChapterName?.Key = ChapterInfo.TitleKey(category);
        CurrentChapterImg?.Art = ChapterInfo.Picture(category);
    }

    /// <summary>
    /// Enters the first level of the current chapter that the player hasn't completed. If it can't be played yet, or all are completed, opens the chapter's map
    /// instead.
    /// </summary>
    public void OnClickPlayContinueLevel()
    {
        if (LevelContent.CatalogueLoaded.IsCompleted || LevelContent.IsAvailable(LevelToContinue))
            ContinueChapter();
        else
            Run(ContinueWhenKnown());
    }

    /// <summary>Opens the map of the current chapter.</summary>
    public void ContinuBtnFunc() => mainMenuLevels!.OpenQuorLevelSelectionPage(Hub.gameData.CurrentLevelCategory);

    public void LoadLevel(int level) => mainMenuPage!.loadingPage!.EnterLevel(level);

    protected override void Started()
    {
        Continue?.OnClick.Add(ContinuBtnFunc);
        LevelsButton?.OnClick.Add(OnClickPlayContinueLevel);
        ST_PlayBtn?.OnClick.Add(PlayChosenChapter);
        SetListenerDropDown();
        SetCategory();
        Hub.OnUIUpdate += SetCategory;
        InitializeSmallGames();
        SubscribeFriends();
        if (!LevelContent.CatalogueLoaded.IsCompleted)
            Run(RefreshWhenKnown());
    }

    protected override void Destroyed()
    {
        UnsubscribeSmallGames();
        UnsubscribeFriends();
        if (Hub.Exists())
            Hub.OnUIUpdate -= SetCategory;
    }

    private static int LevelToContinue => UtilityClass.GetLevelToContinue(Hub.gameData.CurrentLevelCategory, Hub.levelData);

    private void ContinueChapter()
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int level = LevelToContinue;
        if (!LevelContent.IsAvailable(level) || UtilityClass.GetCategoryFromLevelNumber(level) != category)
            ContinuBtnFunc();
        else
            LoadLevel(level);
    }

    /// <summary>
    /// Waits until the list of downloadable levels is loaded, and then enters the chapter's next level, or opens its map
    /// (<see cref="OnClickPlayContinueLevel"/>).
    /// </summary>
    private IEnumerator<Wait?> ContinueWhenKnown()
    {
        Waiting?.Show();
        yield return Wait.For(LevelContent.CatalogueLoaded);
        Waiting?.Hide();
        ContinueChapter();
    }

    /// <summary>Waits until the list of downloadable levels is loaded, and then shows which chapters can be played.</summary>
    private IEnumerator<Wait?> RefreshWhenKnown()
    {
        yield return Wait.For(LevelContent.CatalogueLoaded);
        RefreshCards();
        if (EnableStoryTellingPageObj is { IsShown: true })
            Update_Story_State();
    }
}
