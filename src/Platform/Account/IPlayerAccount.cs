namespace Platform;

/// <summary>The player's account, by which other players know them. It is kept on the server on which players meet, or on this machine alone.</summary>
public interface IPlayerAccount
{
    /// <summary>The player's id, made at random. If the account is on a server, it is empty until the player is signed in.</summary>
    string PlayerId { get; }

    /// <summary>The name that other players see. Empty in a game without a server, and until the player is signed in.</summary>
    string Name { get; }

    bool IsSignedIn { get; }

    /// <summary>Signs in without asking the player. If that would need a new account on another player's server, makes none and returns Cancelled.</summary>
    Task<SignInStatus> Authenticate();

    /// <summary>Signs in because the player has asked for it. Makes an account if there is none, also on another player's server.</summary>
    /// <param name="mayShareName">
    /// False: if another player on a friend's server has the same name, makes no account there and returns NameTaken. It may be this player, on another machine.
    /// </param>
    Task<SignInStatus> SignInManually(bool mayShareName = true);

    /// <summary>
    /// Signs out, after the account was deleted. The next sign-in makes a new one; on another player's server, only <see cref="SignInManually"/> does.
    /// </summary>
    void Forget();

    /// <summary>
    /// Requests a code that signs the player in on another machine, once and within ten minutes. Never log or save it: whoever knows it can play in the
    /// player's name.
    /// </summary>
    /// <returns>Empty if the request failed.</returns>
    Task<string> RequestAccessCode();

    /// <summary>
    /// Whether the last code from <see cref="RequestAccessCode"/> still works. False if another machine has used it, or if it is too old. Also true if the
    /// server doesn't answer, or is too old to know.
    /// </summary>
    Task<bool> IsAccessCodeValid() => Task.FromResult(true);

    /// <summary>
    /// Signs this machine in to the account for which the code was made, on the server that has made it. The account that the machine had there before is
    /// deleted if no other machine uses it.
    /// </summary>
    /// <param name="mayLoseFriends">False: if friends would be lost with that account, changes nothing and returns HasFriends.</param>
    Task<SignInStatus> EnterAccessCode(string code, bool mayLoseFriends = true);
}

public enum SignInStatus
{
    Success,
    InternalError,
    Cancelled,

    /// <summary>The access code is wrong, too old, or was used before.</summary>
    WrongCode,

    /// <summary>With the access code, this machine would lose the friends that it has on the server.</summary>
    HasFriends,

    /// <summary>Another player on the server has the name for the new account.</summary>
    NameTaken,
}
