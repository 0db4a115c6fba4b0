using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>The row of a player in any list of players: avatar, name and progress. A tap opens the player's profile.</summary>
public sealed class QuorFriendUserProfile : Component
{
    public Picture? Avatar, Flag;
    public Label? PlayerName, Number, Place, Stars, Levels;

    public HarbourPlayer Player { get; private set; } = new("", "", 0, "", 0, 0);

    /// <param name="scope">What the row says about where the player lives. 0: the country; 1: the region; 2: the town; 3: nothing.</param>
    public void InitFriendUserProfile(HarbourPlayer player, int scope)
    {
        Player = player;
        Avatar?.Art = QuorUserProfileImages.Find(player.Avatar);
        PlayerName?.Text = player.Name;
        Number?.Text = player.Id;
        Stars?.Text = player.Stars.ToString(CultureInfo.InvariantCulture);
        Levels?.Text = player.Levels.ToString(CultureInfo.InvariantCulture);
        Place?.Text = scope switch { 0 => Countries.Translate(player.Country), 1 => player.State, 2 => player.City, _ => "" };
        QuorWorldFlags.Show(Flag, scope == 0 ? player.Country : "");
    }

    public void OpenOtherUserProfilePage()
    {
        if (Player.Id != "")
            Scenes.Find<QuorUserProfileManager>(Node)?.ShowOtherUserProfilePage(Player);
    }
}
