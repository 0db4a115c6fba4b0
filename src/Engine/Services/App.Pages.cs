using SDL;

namespace Engine;

/// <summary>What the game opens outside itself.</summary>
public sealed partial class App
{
    /// <summary>Told of every page that the game opens.</summary>
    public event Action<string>? PageOpened;

    /// <summary>Shows a page of the web in the player's browser. Addresses can come from outside: anything else could start a program.</summary>
    /// <returns>False if it is no such page.</returns>
    public bool OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https"))
        {
            Log.Write($"{address} is no page to open");
            return false;
        }

        if (!Settings.IsScripted)
            SDL3.SDL_OpenURL(page.AbsoluteUri);
        PageOpened?.Invoke(page.AbsoluteUri);
        return true;
    }
}
