using System.Globalization;
using System.Text.Json;
using Engine;

namespace Korb_Mirel;

/// <summary>Sends the player's star ratings of chapters to the server, and loads the average rating of all players.</summary>
public static class ChapterRatingManager
{
    private const int BlockSize = 50;

    private static DataManager Hub => DataManager.Instance;

    private static string Folder => Hub.Harbour.Address + "/vespary/chapter_rating/";

    /// <summary>
    /// Sends the player's saved rating of the current chapter; <see cref="DataManager.RateChapter"/> saves it before. The server gets the ratings of all fifty
    /// chapters in its block, so that one which got lost arrives with the next. Does nothing without an account.
    /// </summary>
    public static Task SubmitRating()
    {
        if (Hub.Account.PlayerId is not { Length: > 0 } player)
            return Task.CompletedTask;

        int chapter = (int)Hub.gameData.CurrentLevelCategory;
        RatingValues values = Hub.gameData.ratingValues;
        (string pages, int number, string ratings) = chapter switch
        {
            < BlockSize => ("1_50", chapter, values.rating_1_50),
            <= 2 * BlockSize => ("51_100", chapter - BlockSize, values.rating_51_100),
            _ => ("101_150", chapter - 2 * BlockSize, values.rating_101_150),
        };
        return Hub.Harbour.Ask(
            $"{Folder}submit_chapter_rating{pages}.php",
            [new("user_id", player), new("chapter_id", number.ToString(CultureInfo.InvariantCulture)), new("ratings", ratings)],
            default);
    }

    /// <summary>Loads the average rating of a chapter.</summary>
    /// <param name="chapter">The chapter, from 0.</param>
    /// <param name="found">Gets the average, in stars.</param>
    /// <param name="failed">Gets the reason if there is no average: the server doesn't answer, or nobody has rated the chapter.</param>
    public static async void FetchChapterRating(int chapter, Action<float>? found, Action<string>? failed = null)
    {
        WebReply reply = await Hub.Harbour.Ask($"{Folder}get_avg_chapter_rating.php?chapter_id={chapter.ToString(CultureInfo.InvariantCulture)}", null, default);
        if (!reply.IsGood)
        {
            failed?.Invoke(reply.Trouble);
            return;
        }

        try
        {
            using JsonDocument answer = JsonDocument.Parse(reply.Bytes);
            found?.Invoke(answer.RootElement.GetProperty("average").GetSingle());
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            failed?.Invoke(trouble.Message);
        }
    }
}
