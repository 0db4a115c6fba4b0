using Engine;

namespace Game;

/// <summary>Tells the player why the game can't start.</summary>
internal static class StartError
{
    /// <summary>Whether the player can see what the program prints. They can't after a double click on the program.</summary>
    private static bool HasTerminal => !Console.IsErrorRedirected;

    /// <summary>Prints a message. If a published game was started without a terminal, also shows the message in a dialog.</summary>
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (!HasTerminal && CommandLineOptions.IsPublished)
            MessageBox.Show(GameStart.Title, text);
    }
}
