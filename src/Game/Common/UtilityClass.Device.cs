using System.Net.NetworkInformation;
using Engine;
using Game.Services;
using Korb_Mirel;

namespace Zeph;

/// <summary>The machine that the game runs on.</summary>
public static partial class UtilityClass
{
    /// <summary>Tells this installation from others, and nothing about the machine or its owner.</summary>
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

    /// <summary>Grows with every release.</summary>
    public static int GetBundleVersionCode() =>
        typeof(UtilityClass).Assembly.GetName().Version is { } version ? version.Major * 10000 + version.Minor * 100 + version.Build : 0;

    /// <param name="value">From 0 to 1. At 0 a whisper is left.</param>
    public static void SetVolumeUsingAudioMixer(SoundGroup group, float value) => group.Decibels = 20 * MathF.Log10(value <= 0 ? 0.001f : value);

    /// <summary>Asks nobody and returns at once. A server on this very machine can always be reached.</summary>
    public static bool IsConnectedToInternet() => !Uri.TryCreate(UtilityData.TimerServerLink, UriKind.Absolute, out Uri? server) || server.IsLoopback || NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Whether players can meet. The game's own server always answers; a guest's host may have gone to bed.</summary>
    public static bool IsHarbourThere() => DataManager.Instance.Harbour.State != Platform.HarbourState.Away;
}
