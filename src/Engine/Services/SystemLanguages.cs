using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>Reads which languages the player has chosen in the operating system.</summary>
public static unsafe class SystemLanguages
{
    /// <returns>Codes such as <c>de-AT</c>, the preferred language first. Empty if the system doesn't tell.</returns>
    public static IReadOnlyList<string> Read()
    {
        int count;
        SDL_Locale** locales = SDL3.SDL_GetPreferredLocales(&count);
        if (locales == null)
            return [];
        var names = new string[count];
        for (int i = 0; i < count; i++)
        {
            string country = Marshal.PtrToStringUTF8((nint)locales[i]->country) ?? "";
            names[i] = Marshal.PtrToStringUTF8((nint)locales[i]->language) + (country == "" ? "" : $"-{country}");
        }

        SDL3.SDL_free((nint)locales);
        return names;
    }
}
