using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A level with the player's own time, to which friends can be challenged.</summary>
public sealed class ChallengeLevelItem : Component
{
    public Label? LevelName, LevelTime;

    /// <summary>Lies on the one that is chosen.</summary>
    public Node? Chosen;

    public int LevelNo { get; private set; }
    public int LevelTimer { get; private set; }

    public void Initialize(int level, int seconds)
    {
        (LevelNo, LevelTimer) = (level, seconds);
        LevelName?.Text = ChallengeFriends.NameOf(level);
        LevelTime?.Text = UtilityClass.SecondsToHoursFormat(seconds);
    }

    public void SelectLevel() => Scenes.Find<ChallengeFriendsMainMenu>(Node)?.ShowFriendsListForLevelChallenge(this);
}
