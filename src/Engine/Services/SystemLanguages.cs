using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>The languages that the player has set for the whole machine.</summary>
public static unsafe class SystemLanguages
{
    /// <returns>The most wanted first, as in web pages: <c>de-AT</c>. Empty if the system doesn't tell.</returns>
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
