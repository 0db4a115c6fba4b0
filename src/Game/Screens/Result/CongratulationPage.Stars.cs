using Engine;

namespace Korb_Mirel;

/// <summary>Quick players get more stars. A level keeps the most that it ever brought.</summary>
public sealed partial class CongratulationPage
{
    private const float FullSize = 0.5f, StarSeconds = 0.3f;

    private const int MinutesForThree = 20, MinutesForTwo = 30;

    public Node? StarAnimPage;
    public List<Node> Stars = [];

    /// <summary>What is heard when one, two or three stars come.</summary>
    public Speaker? StarSounds;

    /// <summary>Says why a star is missing.</summary>
    public Label? NextStar;

    /// <summary>All stars of the player, and that one of Ballast's drawers waits. Before the first drawer is open, nobody needs to count.</summary>
    public Node? StarTotal, StarUse;

    private bool _areStarsSeen;

    /// <summary>What this time has brought, from 1 to 3.</summary>
    public int star;

    public void SetCurrentLevelScore()
    {
        int score = ConvertTimeToScore(Data.lastLevelCompletedTime);
        CurrentLevelScoreText?.Text = $"{score}"; // It tells no more than the stars, so the page needn't show it.
        NextStar?.Node.IsOn = star is 1 or 2;
        NextStar?.Text = LocalizationManager.Localize("Result_NextStar", star == 1 ? MinutesForTwo : MinutesForThree);
        int[]? stars = Hub.levelData[Data.CurrentLevelCategory]?.LevelStars;
        int index = NumberInChapter - 1;
        if (stars == null || (uint)index >= (uint)stars.Length || stars[index] >= star)
            return;
        int more = star - stars[index];
        stars[index] = star;
        if (!Data.IsResultPaid) // Else only the mark was lost.
            Hub.AddStarEarnedCoinCount(more, DataManager.ShownByCaller, $"level {Data.CurrentLevel}");
    }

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

    /// <summary>First the stars, then all else.</summary>
    public void ShowStarAnimPage()
    {
        ClickBlock?.Hide();
        StarAnimPage?.Show();
        if (_areStarsSeen)
        {
            ShowApron();
            return;
        }

        _areStarsSeen = true;
        if (star > 0)
            Later(0.4f, StarAnim);
        Later(0.4f + star * StarSeconds + 1, ShowApron);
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

    private void ShowStarPurse()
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
