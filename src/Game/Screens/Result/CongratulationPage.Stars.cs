using Engine;

namespace Korb_Mirel;

// The player gets one to three stars for a level: the faster, the more. For each level, the most stars that the player has ever won count.
public sealed partial class CongratulationPage
{
    private const float FullSize = 0.5f, StarSeconds = 0.3f; // FullSize: scale of a star. StarSeconds: time between two stars.

    private const int MinutesForThree = 20, MinutesForTwo = 30; // Up to how many minutes the level gives three or two stars.

    public Node? StarAnimPage;
    public List<Node> Stars = []; // The pictures of the three stars, from left to right.

    /// <summary>Plays a sound for each star: one for the first, one for the second, one for the third.</summary>
    public Speaker? StarSounds;

    /// <summary>Says how fast the player must complete the level to get one more star. Hidden after three stars.</summary>
    public Label? NextStar;

    /// <summary>
    /// StarTotal: counter of all stars that the player has won. Shown once they have enough for a first gift drawer (<see cref="PiggyBank"/>). StarUse: note
    /// that a gift in a drawer can be taken.
    /// </summary>
    public Node? StarTotal, StarUse;

    private bool _areStarsSeen; // Whether the stars have appeared already.

    /// <summary>How many stars the player gets for their time in the level, from 1 to 3. 0 after a skipped level or a friend's challenge.</summary>
    public int star;

    /// <summary>Shows the score for the player's time, and gives them the stars that they haven't won in this level before.</summary>
    public void SetCurrentLevelScore()
    {
        int score = ConvertTimeToScore(Data.lastLevelCompletedTime);
        CurrentLevelScoreText?.Text = $"{score}"; // The score follows from the stars, so a page may leave it out.
        NextStar?.Node.IsOn = star is 1 or 2;
        NextStar?.Text = LocalizationManager.Localize("Result_NextStar", star == 1 ? MinutesForTwo : MinutesForThree);
        int[]? stars = Hub.levelData[Data.CurrentLevelCategory]?.LevelStars;
        int index = NumberInChapter - 1;
        if (stars == null || index < 0 || index >= stars.Length || stars[index] >= star)
            return;
        int more = star - stars[index];
        stars[index] = star;
        if (!Data.IsResultPaid) // Else they were paid before the game had ended, and only the level wasn't saved as finished.
            Hub.AddStarEarnedCoinCount(more, DataManager.UpdatedByCaller, $"level {Data.CurrentLevel}");
    }

    /// <summary>Sets <see cref="star"/> to the number of stars for a time.</summary>
    /// <param name="seconds">The player's time. If it is negative, which no level gives, <see cref="star"/> stays as it is, and 100 is returned.</param>
    /// <returns>The score for this time: 5000, 10000 or 20000 for one, two or three stars.</returns>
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

    /// <summary>
    /// Lets the stars appear one after the other, and then shows the key for the player to take, or what else follows (<see cref="ShowKeyAndReview"/>). If the
    /// stars have appeared before, does the second step at once.
    /// </summary>
    public void ShowStarAnimPage()
    {
        StarAnimPage?.Show();
        if (_areStarsSeen)
        {
            ShowKeyAndReview();
            return;
        }

        _areStarsSeen = true;
        if (star > 0)
            Later(0.4f, StarAnim);
        Run(ShowRestAfterStars());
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

    /// <summary>
    /// Waits until the stars have appeared, and also until the player has closed other pages, such as the store. Then shows what follows the stars.
    /// </summary>
    private IEnumerator<Wait?> ShowRestAfterStars()
    {
        yield return Wait.Seconds(0.4f + star * StarSeconds + 1);
        yield return Wait.Until(() => !BackKey.IsAnyShown);
        ShowKeyAndReview();
    }

    private void ShowStarTotal()
    {
        List<GiftDrawer> drawers = Scenes.Find<PiggyBank>(Node)?.Drawers ?? [];
        StarTotal?.IsOn = drawers.Exists(drawer => drawer.IsReached);
        StarUse?.IsOn = drawers.Exists(drawer => drawer.IsWaiting);
    }

    private void UpdateStarCount()
    {
        StarCountText?.Text = $"{Data.TotalStarCount}";
        StarCountText?.Node.PunchScale();
    }
}
