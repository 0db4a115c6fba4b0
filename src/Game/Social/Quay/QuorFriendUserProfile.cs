using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>A player in any list. A tap opens their card.</summary>
public sealed class QuorFriendUserProfile : Component
{
    public Picture? Avatar, Flag;
    public Label? PlayerName, Place, Stars, Levels;

    public HarbourPlayer Player { get; private set; } = new("", "", 0, "", 0, 0);

    /// <param name="scope">What is told of where they live: 0 the country, 1 the region, 2 the town, 3 nothing.</param>
    public void InitFriendUserProfile(HarbourPlayer player, int scope)
    {
        Player = player;
        Avatar?.Art = QuorUserProfileImages.Find(player.Avatar);
        PlayerName?.Text = player.Name;
        Stars?.Text = player.Stars.ToString(CultureInfo.InvariantCulture);
        Levels?.Text = player.Levels.ToString(CultureInfo.InvariantCulture);
        Place?.Text = scope switch { 0 => Countries.Say(player.Country), 1 => player.State, 2 => player.City, _ => "" };
        QuorWorldFlags.Show(Flag, scope == 0 ? player.Country : "");
    }

    public void OpenOtherUserProfilePage()
    {
        if (Player.Id != "")
            Scenes.Find<QuorUserProfileManager>(Node)?.ShowOtherUserProfilePage(Player);
    }
}
