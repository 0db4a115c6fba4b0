using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The map of the current chapter, on which the player chooses a level. Also shows their progress, and their rating of the chapter.
/// <see cref="NewLevelSelectionManager"/> places the levels on the map.
/// </summary>
public sealed class LevelSelectionManager : PursePage
{
    public LoadingPage? loadingPage;
    public PopUpPage? popUpPage;

    /// <summary>Music of the home screen. It starts again when the map closes.</summary>
    public Speaker? Theme;

    public Label? ChapterName;
    public Picture? chapterImg;

    // Progress.
    public Label? CompletedLevelsText, TotalLevelsText;
    public Picture? CurrentProgressFiller;
    public Label? CompletedAchievementsText, totalAchievementsText;
    public Picture? AchievementFiller;

    // The player's rating. RateButtons: five stars to click; allStars: the stars that they have given; the two last ones: what is written beside them.
    public List<Button> RateButtons = [];
    public List<Node> allStars = [];
    public Node? ChooseYourRating, YourRating;

    /// <summary>Holds all parts of the rating. Shown once the player has completed a level of the chapter.</summary>
    public Node? RatingPanel;
    public Button? EditStar;

    private bool _isEditing; // Whether the player can click a rating now.

    private static GameData Data => Hub.gameData;

    public void showPopUp(POPUPID id) => popUpPage?.ShowPopup(id);

    /// <summary>Closes the map. The page behind it appears again, or what was open before a link has led to the map.</summary>
    public void LoadHomePage()
    {
        Node.Hide();
        Theme?.Play();
        WayBack.Follow();
        Hub.InvokeUIUpdate();
    }

    public void SetChapterImg() => chapterImg?.Art = ChapterInfo.Picture(Data.CurrentLevelCategory);

    /// <summary>Updates the counters of the player's coins, keys, hints and the like, their progress in the current chapter, and their achievements.</summary>
    public void UpdateState()
    {
        ShowPurse();
        ShowCounters();
        ShowProgress();
    }

    /// <summary>Shows the player's progress in the current chapter, their achievements and their rating as they are now.</summary>
    public void UpdateRatingData()
    {
        ShowProgress();
        int given = Hub.GetRatingByChapter((int)Data.CurrentLevelCategory)?.StarCount ?? 0;
        ShowStars(given);
        Edit(given == 0);
    }

    /// <summary>
    /// Saves the rating that the player has clicked for the current chapter, and sends it to the server. Does nothing if they have given one before and haven't
    /// pressed the button to change it.
    /// </summary>
    /// <param name="stars">From 1 to 5.</param>
    public void EnableObj(int stars)
    {
        if (!_isEditing)
            return;
        _ = Hub.RateChapter(stars);
        UpdateRatingData();
    }

    /// <summary>Lets the player give another rating: hides their stars, and lets them click again.</summary>
    public void ResetStar()
    {
        ShowStars(0);
        Edit(true);
    }

    protected override void Enabled()
    {
        Data.isPlayerInLevel = 0;
        Hub.OnUIUpdate += UpdateState;
        ChapterName?.Key = ChapterInfo.TitleKey(Data.CurrentLevelCategory);
        SetChapterImg();
        foreach (ChapterProgress chapter in Hub.levelData.Chapters)
        {
            if (chapter.LevelState is [0 or UtilityData.LOCK_STATE, ..])
                chapter.LevelState[0] = UtilityData.UNLOCK_STATE; // The first level of a chapter is never locked.
        }

        UpdateRatingData();
        UpdateState();
    }

    protected override void Started()
    {
        for (int i = 0; i < RateButtons.Count; i++)
        {
            int stars = i + 1;
            RateButtons[i].OnClick.Add(() => EnableObj(stars));
        }

        EditStar?.OnClick.Add(ResetStar);
    }

    protected override void Disabled()
    {
        if (Hub.Exists())
            Hub.OnUIUpdate -= UpdateState;
    }

    private void ShowProgress()
    {
        EnumLevelCategory category = Data.CurrentLevelCategory;
        int completed = UtilityClass.GetTotalNoOfLevelCompleted(category, Hub.levelData);
        int total = UtilityClass.GetTotalNoOfLevels(category, Hub.levelData);
        CompletedLevelsText?.Text = $"{completed}";
        TotalLevelsText?.Text = $"{total}";
        CurrentProgressFiller?.Fill = total > 0 ? (float)completed / total : 0;

        (int reached, int achievements) = AchievementManager.CountIn(category);
        CompletedAchievementsText?.Text = $"{reached}";
        totalAchievementsText?.Text = $"{achievements}";
        AchievementFiller?.Fill = achievements > 0 ? (float)reached / achievements : 0;

        RatingPanel?.IsOn = completed > 0;
    }

    private void ShowStars(int count)
    {
        for (int i = 0; i < allStars.Count; i++)
            allStars[i].IsOn = i < count;
    }

    private void Edit(bool isEditing)
    {
        _isEditing = isEditing;
        ChooseYourRating?.IsOn = isEditing;
        YourRating?.IsOn = !isEditing;
        EditStar?.Node.IsOn = !isEditing;
    }
}
