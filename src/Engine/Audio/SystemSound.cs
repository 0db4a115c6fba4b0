using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Linux's own sound library, which writes ten lines into the terminal whenever it finds no device.</summary>
internal static unsafe class SystemSound
{
    private static readonly string[] _names = ["libasound.so.2", "libasound.so"];

    /// <summary>Before a device is opened. Who opens it tells what went wrong.</summary>
    public static void BeQuiet()
    {
        if (!OperatingSystem.IsLinux())
            return;
        foreach (string name in _names)
        {
            // It stays loaded: the handler belongs to it.
            if (!NativeLibrary.TryLoad(name, out nint library))
                continue;
            if (NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint export))
                _ = ((delegate* unmanaged[Cdecl]<nint, int>)export)((nint)(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>)&Ignore);
            return;
        }
    }

    /// <summary>The library hands over more, by the text's places; nobody reads it.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* text)
    {
    }
}
