using System.Globalization;
using Engine;

namespace Platform;

/// <summary>The player's account on the server on which players meet. A key proves who the player is, so there is no password.</summary>
/// <param name="newName">Called when an account is made. Returns the player's name for it.</param>
public sealed class HarbourAccount(IHarbour harbour, Func<string> newName) : IPlayerAccount
{
    private const string Folder = "/vespary/new/", UnknownPlayer = "ID Does Not Exist", NameTaken = "Name Is Taken";

    private string _harbour = "", _id = "", _name = "";
    private int _refusals; // The harbour's Refusals when the player was signed in.

    public string PlayerId => IsSignedIn ? _id : "";
    public string Name => IsSignedIn ? _name : "";

    /// <summary>The index of the picture that the player had chosen for their profile at the last sign-in.</summary>
    public int Avatar { get; private set; }

    /// <summary>
    /// Whether the player is signed in on the server on which they are now. False after they have joined another one, since each server has its own accounts, and
    /// after the account was deleted on another machine.
    /// </summary>
    public bool IsSignedIn => _id != "" && _harbour == harbour.Address && _refusals == harbour.Refusals;

    public Task<SignInStatus> Authenticate() => SignIn(mayAdd: harbour.State is HarbourState.Alone or HarbourState.Open);

    public Task<SignInStatus> SignInManually(bool mayShareName = true) => SignIn(mayAdd: true, mayShareName);

    public void Forget() => _id = "";

    public async Task<string> RequestAccessCode()
    {
        WebReply reply = await Ask("/account/code");
        return reply.IsGood ? reply.Text : "";
    }

    public async Task<SignInStatus> EnterAccessCode(string code, bool mayLoseFriends = true)
    {
        WebReply reply = await Ask("/account/enter", ("code", code), ("KeepFriends", mayLoseFriends ? "0" : "1"));
        return reply switch
        {
            { IsGood: true } => await SignIn(mayAdd: false),
            { Status: 404 } => SignInStatus.WrongCode,
            { Status: 409 } => SignInStatus.HasFriends,
            _ => SignInStatus.InternalError,
        };
    }

    public async Task<bool> IsAccessCodeValid() => await Ask("/account/code/valid") is not { IsGood: true, Text: "0" };

    /// <summary>Signs in to an existing account, and returns whether the player has friends there.</summary>
    public async Task<bool> HasFriends() => await SignIn(mayAdd: false) == SignInStatus.Success
        && await Ask(Folder + "getfriends.php", ("PlayerID", _id)) is { IsGood: true, Text: not "You Have No Friends" };

    private async Task<SignInStatus> SignIn(bool mayAdd, bool mayShareName = true)
    {
        string place = harbour.Address;
        WebReply reply = await Ask(Folder + "checkplayerdeviceid.php");
        if (reply.IsGood && reply.Text == UnknownPlayer)
        {
            if (!mayAdd)
                return SignInStatus.Cancelled;
            bool isGuest = harbour.State == HarbourState.Joined;
            reply = await Ask(Folder + "addplayer.php", ("PlayerUserName", newName()), ("NewNameOnly", isGuest && !mayShareName ? "1" : "0"));
            if (reply is { IsGood: true, Text: NameTaken })
                return SignInStatus.NameTaken;
        }

        if (!reply.IsGood || reply.Text is not { Length: > 0 and <= 32 } id)
            return SignInStatus.InternalError;
        WebReply player = await Ask(Folder + "getplayer.php", ("PlayerID", id));
        if (!player.IsGood || player.Text.Split(PlayerText.FieldSeparator) is not [_, var name, var avatar, ..])
            return SignInStatus.InternalError;
        (_harbour, _id, _name, _refusals) = (place, id, PlayerText.Name(name), harbour.Refusals);
        Avatar = int.TryParse(avatar, NumberStyles.None, CultureInfo.InvariantCulture, out int index) ? index : 0;
        return SignInStatus.Success;
    }

    private Task<WebReply> Ask(string page, params (string Name, string Value)[] form) =>
        harbour.Ask(harbour.Address + page, form.Select(field => KeyValuePair.Create(field.Name, field.Value)), default);
}
