namespace Platform;

/// <summary>Who is playing, for everything that players share.</summary>
public interface IPlayerAccount
{
    /// <summary>Says nothing about the person. Empty until they are signed in.</summary>
    string PlayerId { get; }

    /// <summary>As others read it.</summary>
    string Name { get; }

    bool IsSignedIn { get; }

    /// <summary>Signs in without asking anything.</summary>
    Task<SignInStatus> Authenticate();

    /// <summary>The player wishes it: somebody new gets an account.</summary>
    Task<SignInStatus> SignInByHand();

    /// <summary>The account was deleted: the next sign-in is somebody new.</summary>
    void Forget();

    /// <summary>A new code that proves who the player is, for another machine. Whoever knows it can play in their name: never write it down.</summary>
    /// <returns>Empty if it was refused.</returns>
    Task<string> RequestAccessCode();

    /// <summary>Makes this machine another one of the player who read such a code.</summary>
    Task<SignInStatus> EnterAccessCode(string code);
}

public enum SignInStatus
{
    Success,
    InternalError,
    Cancelled,
}
