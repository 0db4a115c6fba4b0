using System.Globalization;
using System.Text.Json;
using Engine;
using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>What the harbour is asked and told about the player. Nobody waits for it; what was lost is told again by the next menu.</summary>
public sealed partial class QuorUserProfileManager
{
    private const int Avatars = 16;

    private int _toldGold = -1;
    private Task<bool> _meeting = Task.FromResult(false);
    private Task _telling = Task.CompletedTask;

    /// <summary>Strikes the player out of the harbour's book, and begins anew. The game itself stays as it is. Without an answer, all does.</summary>
    public async void DeletePlayerAccount()
    {
        WebReply reply = await Ask(DatabaseLink.URLDeletePlayerInDBLink);
        if (!this.Exists())
            return;
        if (!reply.IsGood || reply.Text != "Successful")
        {
            Hub.NoInternetPopUp?.Invoke();
            return;
        }

        Hub.ForgetHarbour();
        Hub.DeleteUserData();
        Hub.Account.Forget();
        Later(2, () => Scenes.Load(UtilityData.MirelAnimationPage));
    }

    /// <param name="isShown">1 for yes.</param>
    public void UpdatePlayerCountryVisibility(int isShown)
    {
        Data.PlayerCountryVisibility = isShown;
        Hub.SaveUserData();
        UpdatePlayerLocation();
    }

    /// <summary>Finds out who the player is here, and tells what has changed.</summary>
    /// <param name="isWished">The player has asked for it: somebody new gets an account, too.</param>
    private async Task<bool> Meet(bool isWished)
    {
        if (IsFetchingPlayerInfo && await _meeting)
            return true; // Somebody was asking already.
        return await (_meeting = MeetNow(isWished));
    }

    private async Task<bool> MeetNow(bool isWished)
    {
        IsFetchingPlayerInfo = true;
        try
        {
            SignInStatus status = isWished ? await Hub.Account.SignInByHand() : await Hub.Account.Authenticate();
            if (status != SignInStatus.Success || !await Fetch(Hub.Account.PlayerId) || !this.Exists())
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
        TellPlayer();
        TellGold();
        UpdatePlayerLocation();
        if (UtilityData.bADBlockDetected >= 0 && Hub.gameData.MayCount && Hub.Harbour.Address == Hub.Harbour.OwnServer) // What is counted stays on this machine.
            _ = Ask(DatabaseLink.URLUpdateADBlockUserInDB, ("AdBlockUser", $"{UtilityData.bADBlockDetected}"));
        GetFriendsList();
        _ = GetOurFriendRequest();
        GetPlayerRank();
        ReferralManager.AfterLevelCompleteGiveCoins();
        GooglePlaySaveManager.SaveGame(); // After lost saves, this brings the progress back.
        return true;
    }

    /// <summary>Whoever comes back without their saves gets their name and face from there.</summary>
    private async Task<bool> Fetch(string id)
    {
        WebReply reply = await Hub.Harbour.Ask(DatabaseLink.URLGetPlayerFromDBLink, [new("PlayerID", id)], default);
        if (!reply.IsGood || reply.Text.Split(PlayerText.FieldSeparator) is not [_, var name, var avatar, var platform, _, _, var admin, ..])
            return false;
        UtilityData.bIsAdmin = admin == "1" ? 1 : 0;
        if (Data.PlayerID == id)
            return true;

        Data.PlayerID = id;
        Data.PlayerUserID = PlayerText.Line(platform);
        if (!Data.HasChosenName && name != Hub.NameOfNewAccount) // Whoever has one takes it along, from harbour to harbour.
        {
            Data.PlayerUserName = PlayerText.Name(name);
            Data.PlayerUserImage = int.TryParse(avatar, NumberStyles.None, CultureInfo.InvariantCulture, out int index) && index < Avatars ? index : 0;
        }

        Data.IsPlayerUserCreated = true;
        Data.IsPlayerDeviceRegistered = false;
        Hub.SaveUserData();
        GreetInviter();
        return true;
    }

    /// <summary>An invitation may have named its sender: they are friends from now on.</summary>
    private static void GreetInviter()
    {
        GameData game = Hub.gameData;
        if (game.referredPlayerId == "" || game.submited)
            return;
        game.submited = true;
        Hub.SaveGameData();
        _ = Hub.AddFriendInDB(game.referredPlayerId);
    }

    /// <summary>One after the other: what was sent first could arrive last, and stay.</summary>
    private void TellPlayer() => _telling = TellPlayerAfter(_telling);

    private async Task TellPlayerAfter(Task earlier)
    {
        await earlier;
        await Ask(
            DatabaseLink.URLUpdatePlayerInDBLink,
            ("PlayerUserID", Data.PlayerUserID), ("PlayerUserName", Data.PlayerUserName), ("PlayerAvatar", $"{Data.PlayerUserImage}"),
            ("PlayerStarCount", $"{Data.PlayerStarCount}"), ("PlayerLevelCount", $"{Data.PlayerLevelCount}"));
    }

    private void TellGold()
    {
        int gold = Hub.gameData.GoldCoinCount;
        if (gold == _toldGold || Data.PlayerID == "")
            return;
        _toldGold = gold;
        _ = Ask(DatabaseLink.URLUpdatePlayerGoldCoinCountInDBLink, ("PlayerGoldCoinCount", $"{gold}"));
    }

    public void UpdatePlayerLocation()
    {
        ReadPlace();
        _ = Ask(
            DatabaseLink.URLUpdatePlayerLocationInDBLink,
            ("PlayerCountry", Data.PlayerCountry), ("PlayerState", Data.PlayerState), ("PlayerCity", Data.PlayerCity),
            ("PlayerCountryVisibility", $"{Data.PlayerCountryVisibility}"));
    }

    private static void ReadPlace()
    {
        if (string.IsNullOrEmpty(UtilityData.jsonResponseIpApi))
            return;
        try
        {
            using JsonDocument answer = JsonDocument.Parse(UtilityData.jsonResponseIpApi);
            string Part(string name) => answer.RootElement.TryGetProperty(name, out JsonElement part) && part.ValueKind == JsonValueKind.String ? part.GetString()! : "";
            (string, string, string) place = (Part("country"), Part("regionName"), Part("city"));
            if (place == (Data.PlayerCountry, Data.PlayerState, Data.PlayerCity))
                return;
            (Data.PlayerCountry, Data.PlayerState, Data.PlayerCity) = place;
            Hub.SaveUserData();
        }
        catch (Exception trouble) when (trouble is JsonException or InvalidOperationException)
        {
            Log.Write($"The location can't be read: {trouble.Message}");
        }
    }

    /// <summary>Asks in the player's name; before there is one, nothing is asked.</summary>
    private static async Task<WebReply> Ask(string page, params (string Name, string Value)[] form) => Data.PlayerID == ""
        ? new WebReply(false, 0, [], "the player has no account yet")
        : await Hub.Harbour.Ask(page, [new("PlayerID", Data.PlayerID), .. form.Select(field => KeyValuePair.Create(field.Name, field.Value))], default);

    /// <summary>Asks about anybody.</summary>
    private static Task<WebReply> AskAbout(string player, string page, params (string Name, string Value)[] form) =>
        Hub.Harbour.Ask(page, [new("PlayerID", player), .. form.Select(field => KeyValuePair.Create(field.Name, field.Value))], default);
}
