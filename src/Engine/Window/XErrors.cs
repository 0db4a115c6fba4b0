using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>On X desktops, any request that the desktop refuses ends the process, unless somebody listens. OpenGL without its drivers is such a case.</summary>
internal static unsafe class XErrors
{
    private static int _count;

    /// <summary>How many requests were refused. Answers may come late: ask after something that has waited for one.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>From when the window library has been started.</summary>
    public static void Listen()
    {
        if (SDL3.SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libX11.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint export))
            _ = ((delegate* unmanaged[Cdecl]<nint, nint>)export)((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Note);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Note(nint display, nint error)
    {
        Interlocked.Increment(ref _count);
        return 0;
    }
}
