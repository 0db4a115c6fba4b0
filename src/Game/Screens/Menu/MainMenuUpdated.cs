using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The chapters of the menu: the current one, the one that is looked at closely, and the order of the list. Here: playing on.</summary>
public sealed partial class MainMenuUpdated : Component
{
    public MainMenuLevels? mainMenuLevels;
    public MainMenuPage? mainMenuPage;

    // The current chapter.
    public Picture? CurrentChapterImg;
    public Label? CurrentChapterName, progressText;
    public Picture? progressImg;
    public Button? Continue, LevelsButton;

    /// <summary>Covers the menu while nobody knows yet which levels there are: at the start of the game, for a moment.</summary>
    public Node? Waiting;

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Shows how far the player is in the current chapter, unless a small game was chosen after it.</summary>
    public void SetCategory()
    {
        if (Hub.gameData.MiniGameIndex == -1)
            ShowCategory();
    }

    /// <summary>Goes straight into the level that the player has come to. If that is still to come, the map shows so.</summary>
    public void OnClickPlayContinueLevel()
    {
        if (LevelContent.Known.IsCompleted || LevelContent.IsHere(LevelToGoOnWith))
            GoOn();
        else
            Run(GoOnWhenKnown());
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
        if (!LevelContent.Known.IsCompleted)
            Run(ShowWhatCameLater());
    }

    protected override void Destroyed()
    {
        EndSmallGames();
        EndFriends();
        if (Hub.Exists())
            Hub.OnUIUpdate -= SetCategory;
    }

    private static int LevelToGoOnWith => UtilityClass.GetLevelToGoOnWith(Hub.gameData.CurrentLevelCategory, Hub.levelData);

    private void GoOn()
    {
        EnumLevelCategory category = Hub.gameData.CurrentLevelCategory;
        int level = LevelToGoOnWith;
        if (!LevelContent.IsHere(level) || UtilityClass.GetCategoryFromLevelNumber(level) != category)
            ContinuBtnFunc();
        else
            LoadLevel(level);
    }

    private IEnumerator<Wait?> GoOnWhenKnown()
    {
        Waiting?.Show();
        yield return Wait.For(LevelContent.Known);
        Waiting?.Hide();
        GoOn();
    }

    private IEnumerator<Wait?> ShowWhatCameLater()
    {
        yield return Wait.For(LevelContent.Known);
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
        CurrentChapterName?.Key = ChapterLook.TitleKey(category);
        CurrentChapterImg?.Art = ChapterLook.Picture(category);
    }
}
