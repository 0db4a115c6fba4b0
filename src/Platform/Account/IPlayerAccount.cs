namespace Platform;

/// <summary>The player's account, by which servers and other players know them.</summary>
public interface IPlayerAccount
{
    /// <summary>A random id. An account at a harbour has none until the player is signed in.</summary>
    string PlayerId { get; }

    /// <summary>The name that other players see.</summary>
    string Name { get; }

    bool IsSignedIn { get; }

    /// <summary>Signs in without asking the player. Makes no new account at another player's harbour.</summary>
    Task<SignInStatus> Authenticate();

    /// <summary>Signs in because the player has asked for it. Makes an account if there is none.</summary>
    Task<SignInStatus> SignInManually();

    /// <summary>Forgets an account that was deleted; the next sign-in makes a new one.</summary>
    void Forget();

    /// <summary>Requests a code that signs the player in on another machine. Never log or save it: whoever knows it can play in the player's name.</summary>
    /// <returns>Empty if the request failed.</returns>
    Task<string> RequestAccessCode();

    /// <summary>Signs this machine in to the account for which the code was made.</summary>
    Task<SignInStatus> EnterAccessCode(string code);
}

public enum SignInStatus
{
    Success,
    InternalError,
    Cancelled,
}
