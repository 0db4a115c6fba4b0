using Engine;

namespace Korb_Mirel;

/// <summary>New challenges: a level that the player has finished, then a friend.</summary>
public sealed partial class ChallengeFriendsMainMenu
{
    /// <summary>Copied for each level, and where the copies go.</summary>
    public Node? LevelRow, LevelRows;

    public ScrollView? LevelView;

    /// <summary>Only of use in a long list.</summary>
    public InputField? LevelSearch;

    /// <summary>Shown when there are levels, and when there is none.</summary>
    public Node? LevelsAndFriends, NoLevel;

    public FriendsToChallenge? FriendsToChallenge;

    private readonly List<ChallengeLevelItem> _levels = [];

    /// <summary>The one that improved last comes first.</summary>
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
        _levels.AddRange(TimesOf(Hub.gameData).Select(AddLevel));
        LevelsAndFriends?.IsOn = _levels.Count > 0;
        NoLevel?.IsOn = _levels.Count == 0;
        LevelSearch?.Node.IsOn = _levels.Count >= PlayerList.Many;
        if (_levels.Find(level => level.LevelNo == chosen) is { } same)
            ShowFriendsListForLevelChallenge(same);
        else
            FriendsToChallenge?.Offer(null);
        FriendsToChallenge?.OpenScope(0); // There may be new friends.
    }

    public void ShowFriendsListForLevelChallenge(ChallengeLevelItem chosen)
    {
        foreach (ChallengeLevelItem level in _levels)
            level.Chosen?.IsOn = level == chosen;
        FriendsToChallenge?.Offer(ChallengeFriends.Make(chosen.LevelNo, chosen.LevelTimer));
    }

    /// <param name="text">What is in the field now, such as a level's number.</param>
    public void SearchLevelCompletedList(string text) =>
        RowSearch.BringUp(_levels.OrderBy(level => level.LevelNo), text, static level => [level.LevelName!.Text, .. level.LevelName.Text.Split(' ')], LevelView);

    /// <summary>Each level once. Old saves know some only by their best time.</summary>
    private static IEnumerable<(int Level, int Seconds)> TimesOf(GameData game)
    {
        IEnumerable<(int Level, int Seconds)> completed = (game.AllCompletedLevels ?? []).Select(level => (level.LevelNo, level.LevelTime)).Reverse();
        IEnumerable<(int Level, int Seconds)> best = (game.bestTimeCompletions ?? [])
            .Select((time, index) => (index + 1, time is { initialCheck: true } ? time.bestTimeCompletion : -1)).Where(time => time.Item2 >= 0);
        return completed.Concat(best).DistinctBy(time => time.Level).Where(time => time.Level is >= 1 and <= ChallengeFriends.LastLevel);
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
