using Engine;
using Zeph;

namespace Korb_Mirel;

// The page of a chapter with its story, difficulty and rating. It appears before the chapter's map.
public sealed partial class MainMenuUpdated
{
    public Node? EnableStoryTellingPageObj;
    public Picture? ST_ChapterImg;
    public Label? ST_TitleText, ST_OneLineStoryText, ST_NumberOfLevelsText, ST_EasyText, ST_RatingText, ST_AchievementsText;
    public Button? ST_PlayBtn;

    /// <summary>
    /// Hold the rating and the number of achievements of the chapter whose story is shown. The rating is hidden if there is none yet. For a chapter without
    /// achievements of its own, those of the whole game are counted. Both are hidden until the chapter can be played.
    /// </summary>
    public Node? ratingObj, achievementsObj;

    /// <summary>Shows whether the chapter whose story is shown is downloaded, with buttons to download and delete it.</summary>
    public AddressableDownloadProgress? ST_DownloadProgress;

    /// <summary>Shown in place of the button to play if none of the levels can be played yet of the chapter whose story is shown.</summary>
    public Node? ST_Coming;

    private static readonly string[] _difficulties = ["Quor_C_B21", "Quor_C_B218", "Quor_C_B220", "Quor_C_B20"]; // Text keys for each ChapterState.

    /// <summary>Opens the page of the chapter that the player has clicked: <see cref="GameData.TempCurrentLevelCategory"/>.</summary>
    public void OpenStoryTelling()
    {
        ST_DownloadProgress?.SetCurrentLevelCategory(Hub.gameData.TempCurrentLevelCategory);
        EnableStoryTellingPageObj?.Show();
        Update_Story_State();
    }

    public void CloseStoryTelling() => EnableStoryTellingPageObj?.Hide();

    public void Set_Easy_Text(ChapterState state) => ST_EasyText?.Key = _difficulties[(int)state];

    private void Update_Story_State()
    {
        EnumLevelCategory chosen = Hub.gameData.TempCurrentLevelCategory;
        int chapter = (int)chosen;
        bool isHere = ChapterInfo.IsAvailable(chosen);
        ST_ChapterImg?.Art = ChapterInfo.Picture(chosen);
        ST_TitleText?.Key = ChapterInfo.TitleKey(chosen);
        ST_OneLineStoryText?.Key = isHere ? ChapterInfo.StoryKey(chosen) : "Story_Coming";
        ST_NumberOfLevelsText?.Text = $"{UtilityClass.GetTotalNoOfLevels(chosen, Hub.levelData)}";
        Set_Easy_Text(UtilityClass.GetChapterState(chosen));
        foreach (Label? fact in (ReadOnlySpan<Label?>)[ST_NumberOfLevelsText, ST_EasyText])
            fact?.Node.Parent?.IsOn = isHere; // Not known before the chapter is released.

        ShowRating(isHere ? Hub.GetRatingByChapter(chapter)?.StarCount ?? 0 : 0);
        if (isHere)
            ChapterRatingManager.FetchChapterRating(chapter, average => OnRatingSuccess(chosen, average));

        int achievements = AchievementManager.CountIn(chosen).Count;
        ST_AchievementsText?.Text = $"{achievements}";
        achievementsObj?.IsOn = isHere && achievements > 0;

        ST_PlayBtn?.Node.IsOn = isHere;
        ST_Coming?.IsOn = !isHere;
    }

    /// <summary>
    /// Called when the server has told the average rating of a chapter by all players. Shows that in place of the player's own rating, unless the player has
    /// opened another chapter meanwhile.
    /// </summary>
    private void OnRatingSuccess(EnumLevelCategory chapter, float average)
    {
        if (this.Exists() && average > 0 && chapter == Hub.gameData.TempCurrentLevelCategory)
            ShowRating(average);
    }

    private void ShowRating(float stars)
    {
        ST_RatingText?.Text = Formats.Number(stars, "0.##");
        ratingObj?.IsOn = stars > 0;
    }

    private void PlayChosenChapter()
    {
        ContinuBtnFunc();
        CloseStoryTelling();
    }
}
