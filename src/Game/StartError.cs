using Engine;

namespace Game;

/// <summary>Says why the game can't be played here, where the player will read it.</summary>
internal static class StartError
{
    /// <summary>Whoever has started the game by a double click has no terminal.</summary>
    private static bool HasTerminal => !Console.IsErrorRedirected;

    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (!HasTerminal && CommandLineOptions.IsPublished)
            MessageBox.Show(GameStart.Title, text);
    }
}
