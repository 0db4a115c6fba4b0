using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Pictures lie in memory of the system's library, which on Linux would rather keep what was freed.</summary>
internal static class NativeMemory
{
    private const int SmallestApart = -3, Bytes = 256 * 1024;

    /// <summary>From now on, every large piece goes back to the system as soon as it is freed.</summary>
    public static void GiveBackEarly()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetOption(SmallestApart, Bytes);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another library than the usual one, with habits of its own.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
