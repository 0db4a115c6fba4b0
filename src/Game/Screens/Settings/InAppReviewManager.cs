using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Dialog in which the player rates the current chapter with one to five stars. Their rating is sent to the server on which players meet, which answers with
/// the average of all players.
/// </summary>
public sealed class InAppReviewManager : Component
{
    public Node? Sheet;
    public List<Picture> Stars = []; // Pictures of the five stars, from left to right.
    /// <summary>Pictures for a star that the player has given, and for one that they haven't.</summary>
    public Art? GivenStar, EmptyStar;
    public Label? ChapterName, Words;

    public static InAppReviewManager? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Opens the dialog. It shows the stars that the player has given before. Called when the player presses a button for it.</summary>
    public void RequestReview()
    {
        UtilityClass.AnalyticsRateUs();
        ChapterName?.Key = ChapterInfo.TitleKey(Hub.gameData.CurrentLevelCategory);
        Words?.Text = LocalizationManager.Localize("Rate_Text");
        Show(Hub.GetRatingByChapter((int)Hub.gameData.CurrentLevelCategory)?.StarCount ?? 0);
        Sheet?.Show();
    }

    /// <summary>Saves the player's rating and sends it to the server. Then shows the average of all players, unless it equals this rating.</summary>
    /// <param name="stars">From 1 to 5.</param>
    public async void Rate(int stars)
    {
        Show(stars);
        string thanks = LocalizationManager.Localize("Basket_Thanks");
        Words?.Text = thanks;
        Hub.gameData.CanShowRateUs = true; // The page after a level doesn't ask any more.
        await Hub.RateChapter(stars);
        ChapterRatingManager.FetchChapterRating((int)Hub.gameData.CurrentLevelCategory, average =>
        {
            bool isSeen = Words?.Text.StartsWith(thanks, StringComparison.Ordinal) == true; // Otherwise the dialog was opened again meanwhile.
            if (isSeen && average != stars) // An equal average may come from this player alone.
                Words?.Text = $"{thanks}\n{LocalizationManager.Localize("Rate_All", Formats.Number(average, "0.0"))}";
        });
    }

    public void Write() => MailLinkSO.Open(Words);

    public void Close() => Sheet?.Hide();

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    private void Show(int stars)
    {
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].Art = i < stars ? GivenStar : EmptyStar;
    }
}
