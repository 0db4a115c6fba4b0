using System.Security.Cryptography;
using Engine;

namespace Platform;

/// <summary>An account that needs no server: this installation is its player.</summary>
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
    public bool IsSignedIn => false; // Nobody else could know.

    public Task<SignInStatus> Authenticate() => Task.FromResult(SignInStatus.Success);

    public Task<SignInStatus> SignInByHand() => Authenticate();

    public void Forget() => preferences.Remove(Key);

    public Task<string> RequestAccessCode() => Task.FromResult($"{PlayerId}.{RandomNumberGenerator.GetHexString(32)}");

    public Task<SignInStatus> EnterAccessCode(string code) => Task.FromResult(SignInStatus.InternalError);
}
