using Engine;

namespace Korb_Mirel;

/// <summary>The player's profile, as the server knows it.</summary>
[Savable]
public sealed class UserData
{
    public bool IsPlayerAddedToDB;
    public bool IsPlayerUserCreated;
    public bool IsPlayerDeviceRegistered;
    public string PlayerID = "";
    public string PlayerUserName = "";
    public string PlayerUserID = ""; // The id that other players see.
    public int PlayerUserImage;
    public int PlayerStarCount; // As sent to the server last. So is the next field.
    public int PlayerLevelCount;
    public string PlayerCountry = "";
    public string PlayerState = "";
    public string PlayerCity = "";
    public int PlayerCountryVisibility = 1; // 1: other players see the country.
    public bool HasChosenName; // Whether the player was asked for a name, which happens before they meet others.

    /// <summary>The country that other players see: empty if the player hides it.</summary>
    internal string CountryForOthers() => PlayerCountryVisibility == 1 ? PlayerCountry : "";
}

[Savable]
public sealed class ChatData
{
    public List<string> RecentFriends = [];
}
