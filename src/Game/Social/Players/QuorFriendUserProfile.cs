using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>The row of a player in any list of players: avatar, name and progress. A tap opens the player's profile.</summary>
public sealed class QuorFriendUserProfile : Component
{
    public Picture? Avatar, Flag;
    public Label? PlayerName, Number, Place, Stars, Levels;

    public HarbourPlayer Player { get; private set; } = new("", "", 0, "", 0, 0);

    /// <param name="scope">
    /// The place from which all listed players are. The row says where in that place this player lives: in which country of the world, region of the country or
    /// town of the region. Null to say nothing.
    /// </param>
    public void InitFriendUserProfile(HarbourPlayer player, PlayerScope? scope)
    {
        Player = player;
        Avatar?.Art = QuorUserProfileImages.Find(player.Avatar);
        PlayerName?.Text = player.Name;
        Number?.Text = player.Id;
        Stars?.Text = player.Stars.ToString(CultureInfo.InvariantCulture);
        Levels?.Text = player.Levels.ToString(CultureInfo.InvariantCulture);
        Place?.Text = scope switch
        {
            PlayerScope.World => Countries.Translate(player.Country),
            PlayerScope.Country => player.State,
            PlayerScope.Region => player.City,
            _ => "",
        };
        QuorWorldFlags.Show(Flag, scope == PlayerScope.World ? player.Country : "");
    }

    public void OpenOtherUserProfilePage()
    {
        if (Player.Id != "")
            Scenes.Find<QuorUserProfileManager>(Node)?.ShowOtherUserProfilePage(Player);
    }
}
