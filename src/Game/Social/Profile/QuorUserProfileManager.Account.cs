// The player's account on the server: signing in, deleting it, and sending profile, gold and location. What gets lost is sent again when the menu opens next,
// and the profile as soon as the server answers again.
using System.Globalization;
using System.Text.Json;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

public sealed partial class QuorUserProfileManager
{
    private int _sentGold = -1;
    private Task<bool> _signIn = Task.FromResult(false);
    private Task _sending = Task.CompletedTask;

    /// <summary>
    /// Deletes the player's account on the server, and id and name in this game. Then loads the game's first scene. Levels and money stay, and presents that
    /// still wait for the player are taken first. If the server doesn't answer, nothing is deleted. The player's own server is closed to others, who would
    /// otherwise see the new account that the player gets there. From a friend's server, the player returns to their own, where they keep their name.
    /// </summary>
    public async void DeletePlayerAccount()
    {
        WaitingForServer?.Show();
        bool isDeleted = await Hub.Transfers.TakeAllPresents() && await Ask(DatabaseLink.URLDeletePlayerInDBLink) is { IsGood: true, Text: "Successful" };
        if (!this.Exists())
            return;
        if (!isDeleted)
        {
            WaitingForServer?.Hide();
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        bool isGuest = Hub.Harbour.State == HarbourState.Joined;
        if (isGuest)
            await Hub.Harbour.Leave();
        else if (Hub.Harbour.State == HarbourState.Open)
            await Hub.Harbour.Close();
        Hub.ForgetHarbour();
        if (!isGuest)
            Hub.DeleteUserData();
        Hub.Account.Forget();
        Later(2, () => Scenes.Load(UtilityData.MirelAnimationPage));
    }

    /// <summary>Sets whether other players see the player's country, and tells the server.</summary>
    /// <param name="isShown">1 if they see it, else 0.</param>
    public void UpdatePlayerCountryVisibility(int isShown)
    {
        Data.PlayerCountryVisibility = isShown;
        Hub.SaveUserData();
        UpdatePlayerLocation();
    }

    /// <summary>Signs the player in on the server. Then sends their profile, gold and location, and loads friends, requests and rank.</summary>
    /// <param name="mayCreateAccount">Whether a player without an account gets one. On this game's own server, they always do.</param>
    /// <param name="mayShareName">Whether that is also true if another player on a friend's server has the same name.</param>
    /// <returns>Whether the player is signed in.</returns>
    private async Task<bool> SignIn(bool mayCreateAccount, bool mayShareName = false)
    {
        if (IsFetchingPlayerInfo && await _signIn)
            return true; // Another call was signing in already.
        return await (_signIn = SignInNow(mayCreateAccount, mayShareName));
    }

    /// <summary>
    /// Signs the player in again when the joined server answers again: changes of the profile got lost meanwhile, and perhaps the answer that gave the player
    /// another account.
    /// </summary>
    private void UpdateAfterReconnecting()
    {
        if (Hub.Harbour.State == HarbourState.Joined)
            _ = SignIn(mayCreateAccount: false);
    }

    private async Task<bool> SignInNow(bool mayCreateAccount, bool mayShareName)
    {
        IsFetchingPlayerInfo = true;
        try
        {
            SignInStatus status = mayCreateAccount ? await Hub.Account.SignInManually(mayShareName) : await Hub.Account.Authenticate();
            _takenName = status == SignInStatus.NameTaken ? Data.PlayerUserName : "";
            if (status != SignInStatus.Success || !await LoadAccount(Hub.Account.PlayerId) || !this.Exists())
                return false;
        }
        finally
        {
            IsFetchingPlayerInfo = false;
        }

        if (!Data.IsPlayerDeviceRegistered && (await Ask(DatabaseLink.URLAddPlayerDeviceIDInDBLink, ("DeviceID", UtilityClass.DeviceId))).Text == "Successful")
        {
            Data.IsPlayerDeviceRegistered = true;
            Hub.SaveUserData();
        }

        if (!this.Exists())
            return false;
        UpdateUI();
        SendProfile();
        SendGold();
        UpdatePlayerLocation();
        bool isOwnServer = Hub.Harbour.Address == Hub.Harbour.OwnServer; // Only that one gets statistics.
        if (UtilityData.bADBlockDetected >= 0 && Hub.gameData.MayCount && isOwnServer)
            _ = Ask(DatabaseLink.URLUpdateADBlockUserInDB, ("AdBlockUser", $"{UtilityData.bADBlockDetected}"));
        GetFriendsList();
        _ = GetOurFriendRequest();
        GetPlayerRank();
        ReferralManager.AfterLevelCompleteGiveCoins();
        GooglePlaySaveManager.SaveGame(); // If the saves were lost, this brings the progress back.
        return true;
    }

    /// <summary>
    /// Loads the player's account. If its id isn't the saved one, saves it, and also the account's name and avatar unless the player has chosen a name.
    /// </summary>
    /// <param name="id">The player's id on the server on which players meet.</param>
    /// <returns>Whether the server has answered.</returns>
    private async Task<bool> LoadAccount(string id)
    {
        WebReply reply = await Hub.Harbour.Ask(DatabaseLink.URLGetPlayerFromDBLink, [new("PlayerID", id)], default);
        if (!reply.IsGood || reply.Text.Split(PlayerText.FieldSeparator) is not [_, var name, var avatar, var platform, _, _, var admin, ..])
            return false;
        UtilityData.bIsAdmin = admin == "1" ? 1 : 0;
        if (Data.PlayerID == id)
            return true;
        if (Data.PlayerID != "")
            Hub.ForgetHarbour(); // A code from another machine has given the player another account on this server, or theirs was deleted.

        Data.PlayerID = id;
        Data.PlayerUserID = PlayerText.Line(platform);
        if (!Data.HasChosenName && name != Hub.NameOfNewAccount) // A chosen name stays the same on all servers.
        {
            Data.PlayerUserName = PlayerText.Name(name);
            Data.PlayerUserImage = ReadAvatar(avatar);
        }

        Data.IsPlayerUserCreated = true;
        Data.IsPlayerDeviceRegistered = Data.IsPlayerAddedToDB = false; // The new account isn't registered for notifications yet.
        Hub.SaveUserData();
        BefriendInviter();
        return true;
    }

    /// <summary>
    /// Makes the player friends with <see cref="GameData.referredPlayerId"/>, who has invited them to the game, once. At present, nothing sets that id, so this
    /// does nothing.
    /// </summary>
    private static void BefriendInviter()
    {
        GameData game = Hub.gameData;
        if (game.referredPlayerId == "" || game.submited)
            return;
        game.submited = true;
        Hub.SaveGameData();
        _ = Hub.AddFriendInDB(game.referredPlayerId);
    }

    /// <summary>
    /// Sends the player's progress to the server, and also name and avatar if they were changed on this computer. Otherwise takes over those from the server:
    /// the player may have changed them on another computer. Waits until earlier calls have ended, so that an older state can't arrive last.
    /// </summary>
    private void SendProfile() => _sending = SendProfileAfter(_sending);

    private async Task SendProfileAfter(Task earlier)
    {
        await earlier;
        string id = Data.PlayerID;
        if (id == "" || (await Ask(DatabaseLink.URLGetPlayerFromDBLink)).Text.Split(PlayerText.FieldSeparator) is not [_, var name, var avatar, ..])
            return;
        (string theirName, int theirImage) = (PlayerText.Name(name), ReadAvatar(avatar));
        if (Data.PlayerID != id)
            return; // The player has left this server meanwhile.
        if (Data.FindSentProfile() is not { } sent)
        {
            bool isNew = theirName == Hub.NameOfNewAccount || DataManager.IsMadeUpName(theirName);
            Data.SentProfiles.Add(sent = isNew ? new SentProfile { PlayerID = id } : new SentProfile { PlayerID = id, Name = theirName, Image = theirImage });
        }

        (string ownName, int ownImage) = (Data.PlayerUserName, Data.PlayerUserImage);
        (name, int image) = (sent.Name == "" ? ownName : theirName, sent.Image < 0 ? ownImage : theirImage);
        WebReply reply = await Ask(
            DatabaseLink.URLUpdatePlayerInDBLink,
            ("PlayerUserID", Data.PlayerUserID), ("PlayerUserName", name), ("PlayerAvatar", $"{image}"),
            ("PlayerStarCount", $"{Data.PlayerStarCount}"), ("PlayerLevelCount", $"{Data.PlayerLevelCount}"));
        if (!reply.IsGood)
            return;
        if (sent.Name != "" || Data.PlayerUserName == ownName) // If the player has chosen another name meanwhile, that one will be sent next.
            sent.Name = name;
        if (sent.Image >= 0 || Data.PlayerUserImage == ownImage)
            sent.Image = image;
        if (Data.PlayerID == id && Hub.Harbour.Address == Hub.Harbour.OwnServer) // No friend can have changed them there, so they count everywhere.
            (Data.PlayerUserName, Data.PlayerUserImage) = (Data.NameForOthers(), Data.ImageForOthers());
        Hub.SaveUserData();
        if (this.Exists() && (PlayerUserName, PlayerUserImageIndex) != (Data.NameForOthers(), Data.ImageForOthers()))
        {
            (PlayerUserName, PlayerUserImageIndex) = (Data.NameForOthers(), Data.ImageForOthers());
            ShowOwnProfile();
            Hub.InvokeUIUpdate();
        }
    }

    private static int ReadAvatar(string avatar) =>
        int.TryParse(avatar, NumberStyles.None, CultureInfo.InvariantCulture, out int index) && index < PlayerLimits.Avatars ? index : 0;

    /// <summary>Tells the server how much gold the player has, if that has changed since the last call.</summary>
    private void SendGold()
    {
        int gold = Hub.gameData.GoldCoinCount;
        if (gold == _sentGold || Data.PlayerID == "")
            return;
        _sentGold = gold;
        _ = Ask(DatabaseLink.URLUpdatePlayerGoldCoinCountInDBLink, ("PlayerGoldCoinCount", $"{gold}"));
    }

    /// <summary>Sends the player's country, region and town, as this game's own server tells them, to the server on which players meet.</summary>
    public void UpdatePlayerLocation() => _ = SendLocation();

    /// <summary>Does the same as <see cref="UpdatePlayerLocation"/>, and completes when the server has answered.</summary>
    internal Task SendLocation()
    {
        ReadLocation();
        return Ask(
            DatabaseLink.URLUpdatePlayerLocationInDBLink,
            ("PlayerCountry", Data.PlayerCountry), ("PlayerState", Data.PlayerState), ("PlayerCity", Data.PlayerCity),
            ("PlayerCountryVisibility", $"{Data.PlayerCountryVisibility}"));
    }

    /// <summary>
    /// Copies country, region and town from <see cref="UtilityData.jsonResponseIpApi"/>, where this game's own server has told them, into the player's record.
    /// Saves it if they have changed.
    /// </summary>
    private static void ReadLocation()
    {
        if (string.IsNullOrEmpty(UtilityData.jsonResponseIpApi))
            return;
        try
        {
            using JsonDocument answer = JsonDocument.Parse(UtilityData.jsonResponseIpApi);
            (string, string, string) place = (Part("country"), Part("regionName"), Part("city"));
            if (place == (Data.PlayerCountry, Data.PlayerState, Data.PlayerCity))
                return;
            (Data.PlayerCountry, Data.PlayerState, Data.PlayerCity) = place;
            Hub.SaveUserData();

            string Part(string name) =>
                answer.RootElement.TryGetProperty(name, out JsonElement part) && part.ValueKind == JsonValueKind.String ? part.GetString()! : "";
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException)
        {
            Log.Write($"The location can't be read: {trouble.Message}");
        }
    }

    /// <summary>Sends a request to the server with the player's own id. Without an account, nothing is sent, and the reply isn't good.</summary>
    /// <param name="page">One of the addresses in <see cref="DatabaseLink"/>.</param>
    /// <param name="form">Further fields of the request.</param>
    private static async Task<WebReply> Ask(string page, params (string Name, string Value)[] form) => Data.PlayerID == ""
        ? new WebReply(false, 0, [], "the player has no account yet")
        : await PlayerDirectory.Ask(Data.PlayerID, page, form);
}
