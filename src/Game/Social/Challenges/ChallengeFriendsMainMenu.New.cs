// The tab for new challenges: the player chooses one of their finished levels, then a friend.
using Engine;
using Platform;

namespace Korb_Mirel;

public sealed partial class ChallengeFriendsMainMenu
{
    /// <summary>LevelRow is the template for the row of a finished level; LevelRows is the parent of its copies.</summary>
    public Node? LevelRow, LevelRows;

    public ScrollView? LevelView;

    /// <summary>The search field for a level. Shown only if the player has finished at least twelve levels.</summary>
    public InputField? LevelSearch;

    /// <summary>
    /// LevelsAndFriends holds the list of levels and that of friends. Shown if the player has finished a level; otherwise NoLevel is shown, with a text that
    /// says so.
    /// </summary>
    public Node? LevelsAndFriends, NoLevel;

    public FriendsToChallenge? FriendsToChallenge;

    private readonly List<ChallengeLevelItem> _levels = [];

    /// <summary>Lists the levels that the player has finished, the latest improved time first. The chosen level stays chosen.</summary>
    public void FetchLevelCompletedList()
    {
        LevelSearch?.Text = "";
        int chosen = _levels.Find(level => level.Chosen is { IsOn: true })?.LevelNo ?? 0;
        foreach (ChallengeLevelItem level in _levels)
        {
            level.Node.Hide();
            level.Node.Destroy();
        }

        _levels.Clear();
        _levels.AddRange(LevelTimes(Hub.gameData).Select(AddLevel));
        LevelsAndFriends?.IsOn = _levels.Count > 0;
        NoLevel?.IsOn = _levels.Count == 0;
        LevelSearch?.Node.IsOn = _levels.Count >= PlayerList.MinRowsForSearch;
        FriendsToChallenge?.OpenScope(PlayerScope.World);
        if (_levels.Find(level => level.LevelNo == chosen) is { } same)
            ShowFriendsListForLevelChallenge(same);
        else
            FriendsToChallenge?.Offer(null);
    }

    /// <summary>Chooses a level: the buttons beside the friends now send the challenge to beat the player's time on it.</summary>
    public void ShowFriendsListForLevelChallenge(ChallengeLevelItem chosen)
    {
        foreach (ChallengeLevelItem level in _levels)
            level.Chosen?.IsOn = level == chosen;
        FriendsToChallenge?.Offer(ChallengeFriends.Make(chosen.LevelNo, chosen.LevelTimer));
    }

    /// <summary>Moves the levels whose chapter or number contains the text to the top of the list.</summary>
    public void SearchLevelCompletedList(string text) =>
        RowSearch.SortByMatch(_levels.OrderBy(level => level.LevelNo), text, static level => [level.LevelName!.Text, .. level.LevelName.Text.Split(' ')], LevelView);

    /// <summary>
    /// The player's time in seconds on each finished level, the latest improved time first. Of some levels, old saves have only the best time; these come last.
    /// Levels are numbered through all chapters, from 1.
    /// </summary>
    private static IEnumerable<(int Level, int Seconds)> LevelTimes(GameData game)
    {
        IEnumerable<(int Level, int Seconds)> completed = (game.AllCompletedLevels ?? []).Select(level => (level.LevelNo, level.LevelTime)).Reverse();
        IEnumerable<(int Level, int Seconds)> best = (game.bestTimeCompletions ?? [])
            .Select((time, index) => (index + 1, time is { initialCheck: true } ? time.bestTimeCompletion : -1)).Where(time => time.Item2 >= 0);
        return completed.Concat(best).DistinctBy(time => time.Level).Where(time => time.Level is >= 1 and <= PlayerLimits.LastLevel);
    }

    private ChallengeLevelItem AddLevel((int Level, int Seconds) time)
    {
        Node row = LevelRow!.Copy(LevelRows);
        ChallengeLevelItem item = row.Get<ChallengeLevelItem>()!;
        item.Initialize(time.Level, time.Seconds);
        row.Show();
        return item;
    }
}
