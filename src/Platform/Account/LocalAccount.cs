using System.Security.Cryptography;
using Engine;

namespace Platform;

/// <summary>The account of a game without a server. It is only a random id, which is saved in the preferences.</summary>
public sealed class LocalAccount(Preferences preferences) : IPlayerAccount
{
    private const string Key = "PlayerId";

    public string PlayerId
    {
        get
        {
            if (!preferences.Has(Key))
                preferences.Set(Key, Guid.NewGuid().ToString("N"));
            return preferences.Text(Key);
        }
    }

    public string Name => "";
    public bool IsSignedIn => false; // There is no server to sign in to.

    public Task<SignInStatus> Authenticate() => Task.FromResult(SignInStatus.Success);

    public Task<SignInStatus> SignInManually(bool mayShareName = true) => Authenticate();

    public void Forget() => preferences.Remove(Key);

    public Task<string> RequestAccessCode() => Task.FromResult($"{PlayerId}.{RandomNumberGenerator.GetHexString(32)}");

    public Task<SignInStatus> EnterAccessCode(string code, bool mayLoseFriends = true) => Task.FromResult(SignInStatus.InternalError);
}
