using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page with the player's result after a level against the clock. Turns the screen back to landscape if the game was played upright.</summary>
public sealed class MiniGameCongratulationPage : Component
{
    private const float StarSize = 0.5f;

    public Label? timerText, scoreText, goldCoinCountText, starCountText, KeyCountText;
    public MiniGamesData? currrentData; // The result.
    public Button? HomePageButton;
    public List<Node> stars = [];
    public Picture? Times; // Shows by how much the player's rewards are multiplied.
    public List<Art> TimesPictures = []; // Pictures for that: two, three and four times.

    private static bool _continues; // Whether the player has asked for the next level.

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Shows how much gold and how many stars and keys the player has.</summary>
    public void updateUICommonText()
    {
        goldCoinCountText?.Text = $"{Hub.gameData.GoldCoinCount}";
        starCountText?.Text = $"{Hub.gameData.TotalStarCount}";
        KeyCountText?.Text = $"{Hub.gameData.KeyCount}";
    }

    public void updateTimeFormate() => timerText?.Text = TimeSpan.FromSeconds(currrentData?.Timing ?? 0).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    public void updateScore() => scoreText?.Text = $"{currrentData?.score}";

    /// <summary>Shows the stars of the result one after the other.</summary>
    public void updateStars()
    {
        StopRoutines();
        Run(ShowStars());
    }

    /// <summary>Opens the menu on the page of small games.</summary>
    public void GoHome()
    {
        UtilityClass.AnalyticsEarnedCoinPuzzleExit(UtilityData.currentPuzzleName);
        UtilityData.InMinigame = false;
        UtilityData.mainMenuId = UtilityData.MenuOnPier;
        Scenes.Load(UtilityData.newMainMenu);
    }

    /// <summary>
    /// Whether the player has asked for the next level on this page, so that the game opens it in place of its list. True only once for each request.
    /// </summary>
    public static bool TakeContinueRequest()
    {
        bool goesOn = _continues;
        _continues = false;
        return goesOn;
    }

    /// <summary>Returns to the game, which then opens the next level.</summary>
    public void GoOn()
    {
        _continues = true;
        LoadingPage.RestartBarrow();
    }

    protected override void Created()
    {
        _continues = false;
        Hub.SetLandscape();
        UtilityData.SetPortrait = false;
    }

    protected override void Started()
    {
        updateUICommonText();
        currrentData = Hub.gameData.LastCompletedMinigame;
        updateTimeFormate();
        updateScore();
        updateStars();
        Times?.Art = TimesPictures.ElementAtOrDefault(EarnCoinManager.Multiplier - 2);
        HomePageButton?.OnClick.Add(GoHome);
    }

    private IEnumerator<Wait?> ShowStars()
    {
        foreach (Node star in stars.Take(currrentData?.star ?? 0))
        {
            star.Show();
            star.ScaleTo(StarSize, 0.3f);
            yield return Wait.Seconds(0.5f);
        }
    }
}
