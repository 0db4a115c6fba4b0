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
    public string PlayerUserName = ""; // As chosen on this computer. Pages show what NameForOthers returns.
    public string PlayerUserID = ""; // An id from a phone's game service. Always empty in this version.
    public int PlayerUserImage; // Index of the picture that was chosen on this computer. Pages show that from ImageForOthers.
    public int PlayerStarCount; // This and the next field: the numbers that the server was told last.
    public int PlayerLevelCount;
    public string PlayerCountry = "";
    public string PlayerState = "";
    public string PlayerCity = "";
    public int PlayerCountryVisibility = 1; // 1: other players see the country.
    public bool HasChosenName; // Whether the player has typed or accepted a name. If not, they are asked for one before they meet others.
    public List<SentProfile> SentProfiles = []; // Name and picture as the servers know them, for each account that the player has had.

    /// <summary>
    /// The player's name as others see it on the present server: the one that was last chosen on any of the player's computers. A name that comes from a server
    /// is only used there, because that server could have changed it.
    /// </summary>
    public string NameForOthers() => FindSentProfile() is { Name: not "" and var name } ? name : PlayerUserName;

    /// <summary>The index of the player's picture as others see it on the present server, like <see cref="NameForOthers"/>.</summary>
    public int ImageForOthers() => FindSentProfile() is { Image: >= 0 and var image } ? image : PlayerUserImage;

    /// <summary>Returns name and picture as the present server last reported them. Null if this computer hasn't asked for them yet.</summary>
    internal SentProfile? FindSentProfile() => SentProfiles.Find(profile => profile.PlayerID == PlayerID);

    /// <summary>Sets the name that the player has chosen on this computer. It counts on all servers.</summary>
    public void Rename(string name)
    {
        PlayerUserName = name;
        SentProfiles.ForEach(profile => profile.Name = "");
    }

    /// <summary>Sets the picture that the player has chosen on this computer. It counts on all servers.</summary>
    public void ChangeImage(int index)
    {
        PlayerUserImage = index;
        SentProfiles.ForEach(profile => profile.Image = -1);
    }

    /// <summary>The player's country as other players see it: empty if the player hides it.</summary>
    internal string CountryForOthers() => PlayerCountryVisibility == 1 ? PlayerCountry : "";
}

/// <summary>
/// Name and picture of the player's account on one server, as they were when this computer last asked. The player may have changed them on another computer.
/// </summary>
[Savable]
public sealed class SentProfile
{
    public string PlayerID = "";
    public string Name = ""; // Empty if the player has chosen a name on this computer that the server doesn't know yet.
    public int Image = -1; // The picture's index. -1 if the player has chosen a picture on this computer that the server doesn't know yet.
}

[Savable]
public sealed class ChatData
{
    public List<string> RecentFriends = [];
}
