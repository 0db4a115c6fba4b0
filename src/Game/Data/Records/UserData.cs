using Engine;

namespace Korb_Mirel;

/// <summary>The player's profile, which is also stored on the server on which players meet.</summary>
[Savable]
public sealed class UserData
{
    public bool IsPlayerAddedToDB;
    public bool IsPlayerUserCreated;
    public bool IsPlayerDeviceRegistered;
    public string PlayerID = ""; // The player's id on the server, which others can see and type. Empty without an account.
    public string PlayerUserName = "";
    public string PlayerUserID = ""; // An id from a phone's game service. Always empty in this version.
    public int PlayerUserImage;
    public int PlayerStarCount; // This and the next field: the numbers that the server was told last.
    public int PlayerLevelCount;
    public string PlayerCountry = "";
    public string PlayerState = "";
    public string PlayerCity = "";
    public int PlayerCountryVisibility = 1; // 1: other players see the country.
    public bool HasChosenName; // Whether the player has typed or accepted a name. If not, they are asked for one before they meet others.

    /// <summary>The player's country as other players see it: empty if the player hides it.</summary>
    internal string CountryForOthers() => PlayerCountryVisibility == 1 ? PlayerCountry : "";
}

[Savable]
public sealed class ChatData
{
    public List<string> RecentFriends = [];
}
