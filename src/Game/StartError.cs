using Engine;

namespace Game;

/// <summary>Tells the player why the game can't start.</summary>
internal static class StartError
{
    /// <summary>Whether the player sees what the program prints. Not so after a double click on the program.</summary>
    private static bool HasTerminal => !Console.IsErrorRedirected;

    /// <summary>Prints the text. In a copy for players that was started without a terminal, also shows it in a dialog.</summary>
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (!HasTerminal && CommandLineOptions.IsPublished)
            MessageBox.Show(GameStart.Title, text);
    }
}
