using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The row of a finished level with the player's time. When it is chosen, friends can be challenged to that level.</summary>
public sealed class ChallengeLevelItem : Component
{
    public Label? LevelName, LevelTime;

    /// <summary>Highlights the row while it is chosen.</summary>
    public Node? Chosen;

    public int LevelNo { get; private set; }
    public int LevelTimer { get; private set; } // In seconds.

    public void Initialize(int level, int seconds)
    {
        (LevelNo, LevelTimer) = (level, seconds);
        LevelName?.Text = ChallengeFriends.NameOf(level);
        LevelTime?.Text = UtilityClass.SecondsToHoursFormat(seconds);
    }

    public void SelectLevel() => Scenes.Find<ChallengeFriendsMainMenu>(Node)?.ShowFriendsListForLevelChallenge(this);
}
