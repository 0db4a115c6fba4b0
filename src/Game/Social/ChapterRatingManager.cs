using System.Globalization;
using System.Text.Json;
using Engine;

namespace Korb_Mirel;

/// <summary>Sends the player's stars for chapters to the harbour, and asks what all players gave.</summary>
public static class ChapterRatingManager
{
    private const int BlockSize = 50;

    private static DataManager Hub => DataManager.Instance;

    private static string Folder => Hub.Harbour.Address + "/vespary/chapter_rating/";

    /// <summary>Sends the whole block of the current chapter, so that one which was lost on the way comes with the next.</summary>
    public static Task SubmitRating()
    {
        if (Hub.Account.PlayerId is not { Length: > 0 } player)
            return Task.CompletedTask;

        int chapter = (int)Hub.gameData.CurrentLevelCategory;
        RatingValues values = Hub.gameData.ratingValues;
        (string pages, int place, string ratings) = chapter switch
        {
            < BlockSize => ("1_50", chapter, values.rating_1_50),
            <= 2 * BlockSize => ("51_100", chapter - BlockSize, values.rating_51_100),
            _ => ("101_150", chapter - 2 * BlockSize, values.rating_101_150),
        };
        return Hub.Harbour.Ask(
            $"{Folder}submit_chapter_rating{pages}.php",
            [new("user_id", player), new("chapter_id", place.ToString(CultureInfo.InvariantCulture)), new("ratings", ratings)],
            default);
    }

    /// <param name="failed">Told why. Nobody having rated is a reason, too.</param>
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
