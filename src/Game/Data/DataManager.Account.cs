using Game.Services;
using Platform;
using Zeph;

namespace Korb_Mirel;

/// <summary>Who is playing, and the way to the server.</summary>
public sealed partial class DataManager
{
    public IPlayerAccount Account
    {
        get => field ??= new LocalAccount(App.Preferences);
        set;
    }

    public IHarbour Harbour
    {
        get => field ??= HomeServer.Harbour ?? new Harbour(App.Web, App.Preferences);
        set;
    }

    /// <summary>Nobody is asked and nobody waits. Who can't be signed in plays on all the same.</summary>
    public async void SignInSilently()
    {
        if (await Account.Authenticate() == SignInStatus.Success && await Account.RequestAccessCode() is { Length: > 0 } code)
            UtilityData.Token = code;
    }
}
