using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Silences Linux's own sound library, which writes ten lines into the terminal whenever it finds no device.</summary>
internal static unsafe class SystemSound
{
    private static readonly string[] _names = ["libasound.so.2", "libasound.so"];

    /// <summary>Turns off the messages of Linux's sound library. Call this before a device is opened.</summary>
    public static void TurnOffMessages()
    {
        if (!OperatingSystem.IsLinux())
            return;
        foreach (string name in _names)
        {
            // The library stays loaded, because it keeps the handler.
            if (!NativeLibrary.TryLoad(name, out nint library))
                continue;
            if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint export))
                _ = ((delegate* unmanaged[Cdecl]<nint, int>)export)((nint)(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>)&Ignore);
            return;
        }
    }

    /// <summary>Receives the messages of Linux's sound library and drops them. The library passes more arguments than these, which can be ignored.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* text)
    {
    }
}
