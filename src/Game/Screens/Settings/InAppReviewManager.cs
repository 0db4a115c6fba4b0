using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Asks the player how they like the game. Their stars go to the harbour, which tells what all others gave.</summary>
public sealed class InAppReviewManager : Component
{
    public Node? Sheet;
    public List<Picture> Stars = [];
    public Art? Given, Free;
    public Label? ChapterName, Words;

    public static InAppReviewManager? Instance { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Only when the player wishes it.</summary>
    public void RequestReview()
    {
        UtilityClass.AnalyticsRateUs();
        ChapterName?.Key = ChapterLook.TitleKey(Hub.gameData.CurrentLevelCategory);
        Words?.Text = LocalizationManager.Localize("Rate_Text");
        Show(Hub.GetRatingByChapter((int)Hub.gameData.CurrentLevelCategory)?.StarCount ?? 0);
        Sheet?.Show();
    }

    /// <param name="stars">From 1 to 5.</param>
    public async void Rate(int stars)
    {
        Show(stars);
        string thanks = LocalizationManager.Localize("Basket_Thanks");
        Words?.Text = thanks;
        Hub.gameData.CanShowRateUs = true; // The page after a level asks no more.
        await Hub.RateChapter(stars);
        ChapterRatingManager.FetchChapterRating((int)Hub.gameData.CurrentLevelCategory, average =>
        {
            if (average != stars) // Else it may be this player's alone.
                Words?.Text = $"{thanks}\n{LocalizationManager.Localize("Rate_All", Formats.Number(average, "0.0"))}";
        });
    }

    public void Write()
    {
        MailLinkSO.Open();
        Words?.Text = UtilityData.supportMail; // For who has no program for letters.
    }

    public void Close() => Sheet?.Hide();

    protected override void Created()
    {
        if (StayAlone(Instance))
            Instance = this;
    }

    private void Show(int stars)
    {
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].Art = i < stars ? Given : Free;
    }
}
