using Engine;

namespace Platform;

/// <summary>The player's account on the server on which players meet. A key proves who the player is, so there is no password.</summary>
/// <param name="newName">Called when an account is made. Returns the player's name for it.</param>
public sealed class HarbourAccount(IHarbour harbour, Func<string> newName) : IPlayerAccount
{
    private const string Folder = "/vespary/new/", UnknownPlayer = "ID Does Not Exist";

    private string _harbour = "", _id = "", _name = "";

    public string PlayerId => IsSignedIn ? _id : "";
    public string Name => IsSignedIn ? _name : "";

    /// <summary>
    /// Whether the player is signed in on the server on which they are now. False after they have joined another one, since each server has its own accounts.
    /// </summary>
    public bool IsSignedIn => _id != "" && _harbour == harbour.Address;

    public Task<SignInStatus> Authenticate() => SignIn(mayAdd: harbour.State is HarbourState.Alone or HarbourState.Open);

    public Task<SignInStatus> SignInManually() => SignIn(mayAdd: true);

    public void Forget() => _id = "";

    public async Task<string> RequestAccessCode()
    {
        WebReply reply = await Ask("/account/code");
        return reply.IsGood ? reply.Text : "";
    }

    public async Task<SignInStatus> EnterAccessCode(string code)
    {
        WebReply reply = await Ask("/account/enter", ("code", code));
        return reply.IsGood ? await SignIn(mayAdd: false) : SignInStatus.InternalError;
    }

    private async Task<SignInStatus> SignIn(bool mayAdd)
    {
        string place = harbour.Address;
        WebReply reply = await Ask(Folder + "checkplayerdeviceid.php");
        if (reply.IsGood && reply.Text == UnknownPlayer)
        {
            if (!mayAdd)
                return SignInStatus.Cancelled;
            reply = await Ask(Folder + "addplayer.php", ("PlayerUserName", newName()));
        }

        if (!reply.IsGood || reply.Text is not { Length: > 0 and <= 32 } id)
            return SignInStatus.InternalError;
        WebReply player = await Ask(Folder + "getplayer.php", ("PlayerID", id));
        if (!player.IsGood || player.Text.Split(PlayerText.FieldSeparator) is not [_, var name, ..])
            return SignInStatus.InternalError;
        (_harbour, _id, _name) = (place, id, PlayerText.Name(name));
        return SignInStatus.Success;
    }

    private Task<WebReply> Ask(string page, params (string Name, string Value)[] form) =>
        harbour.Ask(harbour.Address + page, form.Select(field => KeyValuePair.Create(field.Name, field.Value)), default);
}
