// Says who this game is on the server on which players meet, and whether that server answers.
using Engine;
using Game.Services;
using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    /// <summary>Random id of this installation of the game. It says nothing about the computer or its owner.</summary>
    public static string DeviceId
    {
        get
        {
            if (HomeServer.DeviceId is { } known)
                return known;
            Preferences preferences = App.Current.Preferences;
            if (!preferences.Has("DeviceId"))
                preferences.Set("DeviceId", Guid.NewGuid().ToString("N"));
            return preferences.Text("DeviceId");
        }
    }

    /// <summary>
    /// Whether the server on which players meet has answered the last request. Sends none itself, so it returns at once. Always true for the
    /// game's own server; a friend's may be off or full.
    /// </summary>
    public static bool IsHarbourReachable() => DataManager.Instance.Harbour.State != Platform.HarbourState.Away;
}
