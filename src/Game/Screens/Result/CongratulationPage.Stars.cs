using Engine;

namespace Korb_Mirel;

// One to three stars, by the time that the level took. A level keeps the most that it ever brought.
public sealed partial class CongratulationPage
{
    private const float FullSize = 0.5f, StarSeconds = 0.3f;

    private const int MinutesForThree = 20, MinutesForTwo = 30;

    public Node? StarAnimPage;
    public List<Node> Stars = [];

    /// <summary>Sounds of the first, second and third star.</summary>
    public Speaker? StarSounds;

    /// <summary>Tells in how many minutes the level brings one more star.</summary>
    public Label? NextStar;

    /// <summary>StarTotal: the player's stars, shown once they have reached a first gift drawer. StarUse: note that a drawer waits to be opened.</summary>
    public Node? StarTotal, StarUse;

    private bool _areStarsSeen;

    /// <summary>Stars for this time, from 1 to 3; 0 if the time isn't rated, as after a skipped level.</summary>
    public int star;

    /// <summary>Rates the player's time, and adds stars that the level hadn't brought before.</summary>
    public void SetCurrentLevelScore()
    {
        int score = ConvertTimeToScore(Data.lastLevelCompletedTime);
        CurrentLevelScoreText?.Text = $"{score}"; // The score follows from the stars, so a page may leave it out.
        NextStar?.Node.IsOn = star is 1 or 2;
        NextStar?.Text = LocalizationManager.Localize("Result_NextStar", star == 1 ? MinutesForTwo : MinutesForThree);
        int[]? stars = Hub.levelData[Data.CurrentLevelCategory]?.LevelStars;
        int index = NumberInChapter - 1;
        if (stars == null || (uint)index >= (uint)stars.Length || stars[index] >= star)
            return;
        int more = star - stars[index];
        stars[index] = star;
        if (!Data.IsResultPaid) // Else they were paid before the game had ended, and only the level wasn't saved as finished.
            Hub.AddStarEarnedCoinCount(more, DataManager.UpdatedByCaller, $"level {Data.CurrentLevel}");
    }

    /// <summary>Sets <see cref="star"/> by the time, and returns the score. A negative time changes no stars.</summary>
    public int ConvertTimeToScore(int seconds)
    {
        if (seconds < 0)
            return 100;
        (star, int score) = (seconds / 60f) switch
        {
            <= MinutesForThree => (3, 20000),
            <= MinutesForTwo => (2, 10000),
            _ => (1, 5000),
        };
        return score;
    }

    /// <summary>Shows the stars one by one, then the key, the question and the offer. Called again, it shows these at once.</summary>
    public void ShowStarAnimPage()
    {
        ClickBlock?.Hide();
        StarAnimPage?.Show();
        if (_areStarsSeen)
        {
            ShowKeyAndReview();
            return;
        }

        _areStarsSeen = true;
        if (star > 0)
            Later(0.4f, StarAnim);
        Later(0.4f + star * StarSeconds + 1, ShowKeyAndReview);
    }

    public void StarAnim()
    {
        for (int i = 0; i < Math.Min(star, Stars.Count); i++)
        {
            Stars[i].Scale = default;
            Stars[i].Show();
            Stars[i].ScaleTo(FullSize, 2, Ease.OutElastic).After(i * StarSeconds);
            int sound = i;
            Later(i * StarSeconds, () => StarSounds?.PlayOnce(sound));
        }

        Later(star * StarSeconds, UpdateStarCount);
    }

    private void ShowStarTotal()
    {
        List<GiftDrawer> drawers = Scenes.Find<PiggyBank>(Node)?.Drawers ?? [];
        StarTotal?.IsOn = drawers.Exists(drawer => drawer.IsReached);
        StarUse?.IsOn = drawers.Exists(drawer => drawer.IsWaiting);
    }

    public void UpdateStarCount()
    {
        StarCountText?.Text = $"{Data.TotalStarCount}";
        StarCountText?.Node.PunchScale();
    }
}
