using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>How the last level against the clock went. The game before it may have stood upright; this page and the menu don't.</summary>
public sealed class MiniGameCongratulationPage : Component
{
    private const float StarSize = 0.5f;

    public Label? timerText, scoreText, goldCoinCountText, starCountText, KeyCountText;
    public MiniGamesData? currrentData;
    public Button? HomePageButton;
    public List<Node> stars = [];
    public Picture? Times; // Beside the stars, when they count more than once.
    public List<Art> TimesPictures = []; // Two, three, four.

    private static bool _continues;

    private static DataManager Hub => DataManager.Instance;

    public void updateUICommonText()
    {
        goldCoinCountText?.Text = $"{Hub.gameData.GoldCoinCount}";
        starCountText?.Text = $"{Hub.gameData.TotalStarCount}";
        KeyCountText?.Text = $"{Hub.gameData.KeyCount}";
    }

    public void updateTimeFormate() => timerText?.Text = TimeSpan.FromSeconds(currrentData?.Timing ?? 0).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    public void updateScore() => scoreText?.Text = $"{currrentData?.score}";

    public void updateStars()
    {
        StopRoutines();
        Run(ShowStars());
    }

    /// <summary>The menu opens where the player has come from.</summary>
    public void GoHome()
    {
        UtilityData.InMinigame = false;
        UtilityData.mainMenuId = UtilityData.MenuOnPier;
        Scenes.Load(UtilityData.newMainMenu);
    }

    /// <summary>For the game, once: whether the player comes from here and wants the next level, not the list.</summary>
    public static bool TakeContinueRequest()
    {
        bool goesOn = _continues;
        _continues = false;
        return goesOn;
    }

    /// <summary>Back into the game, to the next level.</summary>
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
