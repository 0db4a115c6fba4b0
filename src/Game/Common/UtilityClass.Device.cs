using System.Net.NetworkInformation;
using Engine;
using Game.Services;
using Korb_Mirel;

namespace Zeph;

// The computer that the game runs on.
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

    /// <summary>The game's version as one number: 1.2.3 gives 10203.</summary>
    public static int GetBundleVersionCode() =>
        typeof(UtilityClass).Assembly.GetName().Version is { } version ? version.Major * 10000 + version.Minor * 100 + version.Build : 0;

    /// <summary>Sets the volume of music or sound effects.</summary>
    /// <param name="value">From 0 to 1. 0 is −60 decibels, which can't be heard.</param>
    public static void SetVolumeUsingAudioMixer(SoundGroup group, float value) => group.Decibels = 20 * MathF.Log10(value <= 0 ? 0.001f : value);

    /// <summary>
    /// Whether the game's own server can probably be reached: it runs on this computer, or the computer is connected to a network. No request is sent.
    /// </summary>
    public static bool IsConnectedToInternet() => !Uri.TryCreate(UtilityData.TimerServerLink, UriKind.Absolute, out Uri? server) || server.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// Whether the server on which players meet has answered the last request. Sends none itself, so it returns at once. Always true for the
    /// game's own server; a friend's may be off or full.
    /// </summary>
    public static bool IsHarbourReachable() => DataManager.Instance.Harbour.State != Platform.HarbourState.Away;
}
