using Engine;

namespace Korb_Mirel;

/// <summary>Writes the player's own country, region and town on the tabs that limit a list to players from there.</summary>
public sealed class ScopeTabNames : PlayerDataView
{
    public Label? OpenFriendsCountryTabText, OpenFriendsStateTabText, OpenFriendsCityTabText;

    private static UserData Player => Hub.userData;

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
