using Engine;

namespace Korb_Mirel;

/// <summary>A row with one player in the leaderboard of a small game.</summary>
public sealed class MinigameLeaderboardData : Component
{
    public Label? playerNameText, playerScoreText, Rank;
    public Picture? playerProfileImage, playerCountryImage;

    /// <param name="flag">Flag of the player's country; null if it isn't known.</param>
    public void UpdateValues(string name, Art? avatar, string score, Art? flag)
    {
        playerNameText?.Text = name;
        playerProfileImage?.Art = avatar;
        playerScoreText?.Text = score;
        playerCountryImage?.Art = flag;
        playerCountryImage?.Node.IsOn = flag != null;
    }
}
