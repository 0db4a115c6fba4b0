using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Sets up the C library's memory, in which pictures lie. On Linux, the library would keep most of what the game frees.</summary>
internal static class NativeMemory
{
    private const int MmapThreshold = -3, LargeBlock = 256 * 1024;

    /// <summary>Makes the C library return each large block to the system as soon as it is freed. Called once, when the game starts.</summary>
    public static void ReturnFreedBlocks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetOption(MmapThreshold, LargeBlock);
        }
        catch (Exception e) when (e is EntryPointNotFoundException or DllNotFoundException)
        {
            // Not glibc, but another C library without this option.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
