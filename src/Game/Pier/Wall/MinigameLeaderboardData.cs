using Engine;

namespace Korb_Mirel;

/// <summary>One player on the board of a small game.</summary>
public sealed class MinigameLeaderboardData : Component
{
    public Label? playerNameText, playerScoreText, Rank;
    public Picture? playerProfileImage, playerCountryImage;

    public void UpdateValues(string name, Art? avatar, string score, Art? flag)
    {
        playerNameText?.Text = name;
        playerProfileImage?.Art = avatar;
        playerScoreText?.Text = score;
        playerCountryImage?.Art = flag;
        playerCountryImage?.Node.IsOn = flag != null;
    }
}
