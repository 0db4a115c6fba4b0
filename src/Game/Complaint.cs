using Engine;

namespace Game;

/// <summary>Says why the game can't be played here, where the player will read it.</summary>
internal static class Complaint
{
    /// <summary>Whoever has started the game by a double click has no terminal.</summary>
    private static bool HasTerminal => !Console.IsErrorRedirected;

    public static void Tell(string text)
    {
        Console.Error.WriteLine(text);
        if (!HasTerminal && PlayerOptions.IsCopy)
            MessageBox.Show(GameStart.Title, text);
    }
}
