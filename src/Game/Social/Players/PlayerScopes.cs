using Engine;

namespace Korb_Mirel;

/// <summary>Writes the player's own country, region and town on the tabs that limit a list to players from there.</summary>
public sealed class PlayerScopes : PlayerDataView
{
    public Label? OpenFriendsCountryTabText, OpenFriendsStateTabText, OpenFriendsCityTabText;

    private static UserData Player => Hub.userData;

    /// <summary>
    /// Whether another player lives in the same country, region or town as this player. True for all if the scope is the world. Two players of the same country
    /// whose regions are both unknown count as being in the same region, as in the server's lists.
    /// </summary>
    /// <param name="scope">0: the world; 1: the player's country; 2: their region; 3: their town.</param>
    public static bool Has(int scope, HarbourPlayer player) =>
        (scope < 1 || (player.Country != "" && player.Country == Player.PlayerCountry))
        && (scope < 2 || player.State == Player.PlayerState)
        && (scope < 3 || player.City == Player.PlayerCity);

    protected override void Draw()
    {
        SetName(OpenFriendsCountryTabText, Countries.Translate(Player.PlayerCountry), "Quor_C_B335");
        SetName(OpenFriendsStateTabText, Player.PlayerState, "Quor_C_B364");
        SetName(OpenFriendsCityTabText, Player.PlayerCity, "Quor_C_B365");
    }

    /// <param name="key">The key of the text for an unknown place.</param>
    private static void SetName(Label? label, string place, string key)
    {
        if (place != "")
            label?.Text = place;
        else
            label?.Key = key;
    }
}
