using Engine;

namespace Korb_Mirel;

/// <summary>How far a list of players looks: the whole world, or as near as the player's own country, region or town, whose names it shows.</summary>
public sealed class PlayerScopes : Component
{
    public Label? OpenFriendsCountryTabText, OpenFriendsStateTabText, OpenFriendsCityTabText;

    private static UserData Player => DataManager.Instance.userData;

    /// <param name="scope">0 the world, 1 the country, 2 the region, 3 the town.</param>
    public static bool Has(int scope, HarbourPlayer player) => scope switch
    {
        1 => player.Country == Player.PlayerCountry,
        2 => player.State == Player.PlayerState,
        3 => player.City == Player.PlayerCity,
        _ => true,
    };

    protected override void Enabled()
    {
        Name(OpenFriendsCountryTabText, Countries.Say(Player.PlayerCountry), "Quor_C_B335");
        Name(OpenFriendsStateTabText, Player.PlayerState, "Quor_C_B364");
        Name(OpenFriendsCityTabText, Player.PlayerCity, "Quor_C_B365");
    }

    private static void Name(Label? label, string place, string key)
    {
        if (place != "")
            label?.Text = place;
        else
            label?.Key = key;
    }
}
