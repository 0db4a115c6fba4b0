using System.Net.NetworkInformation;
using Engine;

namespace Zeph;

// The computer that the game runs on.
public static partial class UtilityClass
{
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
}
