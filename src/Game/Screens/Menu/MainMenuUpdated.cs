using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The menu's lists of chapters and small games, and its buttons to friends' pages. This file holds the current chapter and its button to play on.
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

    /// <summary>Covers the menu while the list of levels is still loading, after the player has pressed the button to play on.</summary>
    public Node? Waiting;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Shows how far the player is in the current chapter, unless a small game was chosen after it.</summary>
    public void SetCategory()
    {
        if (Hub.gameData.MiniGameIndex == -1)
            ShowCategory();
    }

    /// <summary>Enters the current chapter's first unfinished level. If that can't be played yet, opens the map instead.</summary>
    public void OnClickPlayContinueLevel()
    {
        if (LevelContent.CatalogueLoaded.IsCompleted || LevelContent.IsAvailable(LevelToContinue))
            ContinueChapter();
        else
            Run(ContinueWhenKnown());
    }

    /// <summary>Opens the current chapter's map.</summary>
    public void ContinuBtnFunc() => mainMenuLevels!.OpenQuorLevelSelectionPage(Hub.gameData.CurrentLevelCategory);

    public void LoadLevel(int level) => mainMenuPage!.loadingPage!.EnterLevel(level);

    protected override void Started()
    {
        Continue?.OnClick.Add(ContinuBtnFunc);
        LevelsButton?.OnClick.Add(OnClickPlayContinueLevel);
        ST_PlayBtn?.OnClick.Add(PlayChosenChapter);
        SetListenerDropDown();
        ShowCategory();
        Hub.OnUIUpdate += SetCategory;
        BeginSmallGames();
        BeginFriends();
        if (!LevelContent.CatalogueLoaded.IsCompleted)
            Run(RefreshWhenKnown());
    }

    protected override void Destroyed()
    {
        EndSmallGames();
        EndFriends();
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

    private IEnumerator<Wait?> ContinueWhenKnown()
    {
        Waiting?.Show();
        yield return Wait.For(LevelContent.CatalogueLoaded);
        Waiting?.Hide();
        ContinueChapter();
    }

    private IEnumerator<Wait?> RefreshWhenKnown()
    {
        yield return Wait.For(LevelContent.CatalogueLoaded);
        RefreshCards();
        if (EnableStoryTellingPageObj is { IsShown: true })
            Update_Story_State();
    }

    private void ShowCategory()
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int completed = UtilityClass.GetTotalNoOfLevelCompleted(category, Hub.levelData);
        int total = UtilityClass.GetTotalNoOfLevels(category, Hub.levelData);
        progressText?.Text = $"{completed}/{total}";
        progressImg?.Fill = total > 0 ? (float)completed / total : 0;
        CurrentChapterName?.Key = ChapterInfo.TitleKey(category);
        CurrentChapterImg?.Art = ChapterInfo.Picture(category);
    }
}
