using Engine;

namespace Korb_Mirel;

/// <summary>The player as the game's server knows them.</summary>
[Savable]
public sealed class UserData
{
    public bool IsPlayerAddedToDB;
    public bool IsPlayerUserCreated;
    public bool IsPlayerDeviceRegistered;
    public string PlayerID = "";
    public string PlayerUserName = "";
    public string PlayerUserID = ""; // The one that others see.
    public int PlayerUserImage;
    public int PlayerStarCount; // As last told to the server, and so is the next.
    public int PlayerLevelCount;
    public string PlayerCountry = "";
    public string PlayerState = "";
    public string PlayerCity = "";
    public int PlayerCountryVisibility = 1;
    public bool HasChosenName; // Asked once, before the player meets anybody.

    /// <summary>What others may know.</summary>
    internal string CountryForOthers() => PlayerCountryVisibility == 1 ? PlayerCountry : "";
}

[Savable]
public sealed class ChatData
{
    public List<string> RecentFriends = [];
}
