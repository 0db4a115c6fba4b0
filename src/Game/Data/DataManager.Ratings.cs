using Zeph;

namespace Korb_Mirel;

/// <summary>The stars that the player gives to chapters.</summary>
public sealed partial class DataManager
{
    private const string NoRatings = "00000000000000000000000000000000000000000000000000"; // Fifty chapters.

    public void SetRatingString()
    {
        RatingValues values = gameData.ratingValues;
        values.rating_1_50 = OrNone(values.rating_1_50);
        values.rating_51_100 = OrNone(values.rating_51_100);
        values.rating_101_150 = OrNone(values.rating_101_150);
        SaveGameData();

        static string OrNone(string ratings) => ratings == "" ? NoRatings : ratings;
    }

    /// <summary>Keeps the player's stars for the current chapter, and tells the harbour.</summary>
    /// <param name="stars">From 1 to 5.</param>
    public Task RateChapter(int stars)
    {
        RatingValues values = gameData.ratingValues;
        values.rating_1_50 = UtilityClass.SetChapterRatingString(values.rating_1_50, (int)gameData.CurrentLevelCategory, (char)('0' + stars));
        SetChapterRatingData(stars);
        return ChapterRatingManager.SubmitRating();
    }

    /// <summary>Rates the current chapter, in place of an earlier rating.</summary>
    public void SetChapterRatingData(int starCount)
    {
        int chapter = (int)gameData.CurrentLevelCategory;
        RatingData? rating = GetRatingByChapter(chapter);
        if (rating == null)
            gameData.ratingsData.Add(rating = new RatingData { Chapter = chapter });
        rating.StarCount = starCount;
        SaveGameData();
    }

    public RatingData? GetRatingByChapter(int chapter) => gameData.ratingsData.Find(rating => rating.Chapter == chapter);
}
