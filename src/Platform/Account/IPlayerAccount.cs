namespace Platform;

/// <summary>Who is playing, for everything that players share.</summary>
public interface IPlayerAccount
{
    /// <summary>The same at every start; says nothing about the person.</summary>
    string PlayerId { get; }

    /// <summary>Signs in without asking anything.</summary>
    Task<SignInStatus> Authenticate();

    /// <summary>A new code that proves who the player is. Whoever knows it can play in their name: never write it down.</summary>
    /// <returns>Empty if it was refused.</returns>
    Task<string> RequestAccessCode();
}

public enum SignInStatus
{
    Success,
    InternalError,
    Cancelled,
}
