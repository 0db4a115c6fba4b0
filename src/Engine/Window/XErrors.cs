using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>Counts the errors that an X desktop reports. Without a handler, each of them would end the process, as when OpenGL has no driver.</summary>
internal static unsafe class XErrors
{
    private static int _count;

    /// <summary>Errors so far. They arrive late, so read this only after a call that waits for an answer of the desktop.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>
    /// From now on, counts the errors that an X desktop reports, so that they no longer end the process. SDL must be initialised before, because it opens the
    /// connection.
    /// </summary>
    public static void StartCounting()
    {
        if (SDL3.SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libX11.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint export))
            _ = ((delegate* unmanaged[Cdecl]<nint, nint>)export)((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&CountError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int CountError(nint display, nint error)
    {
        Interlocked.Increment(ref _count);
        return 0;
    }
}
