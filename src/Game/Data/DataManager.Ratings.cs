// The player's ratings of chapters, from 1 to 5 stars.
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string Unrated = "00000000000000000000000000000000000000000000000000"; // A digit for each of 50 chapters. 0: the player hasn't rated it.

    /// <summary>Prepares the record of the ratings that the player gives to chapters: a new player has rated none. Called at each start.</summary>
    public void SetRatingString()
    {
        RatingValues values = gameData.ratingValues;
        values.rating_1_50 = OrNone(values.rating_1_50);
        values.rating_51_100 = OrNone(values.rating_51_100);
        values.rating_101_150 = OrNone(values.rating_101_150);
        SaveGameData();

        static string OrNone(string ratings) => ratings == "" ? Unrated : ratings;
    }

    /// <summary>Saves the player's rating of the current chapter, and sends it to the server if the player is signed in.</summary>
    /// <param name="stars">From 1 to 5.</param>
    public Task RateChapter(int stars)
    {
        RatingValues values = gameData.ratingValues;
        values.rating_1_50 = UtilityClass.SetChapterRatingString(values.rating_1_50, (int)gameData.CurrentLevelCategory, (char)('0' + stars));
        SetChapterRatingData(stars);
        return ChapterRatingManager.SubmitRating();
    }

    /// <summary>
    /// Only saves the player's rating of the current chapter, in place of an earlier one. <see cref="RateChapter"/> also sends it to the server.
    /// </summary>
    /// <param name="starCount">From 1 to 5.</param>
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
