using Game.Rehearsals;

namespace Workbench;

/// <param name="Run">Gets the words after the command's name; returns 0 if all went well.</param>
public sealed record Command(string Name, string Words, string Purpose, Func<string[], int> Run);

/// <summary>Thrown for a fault that the author can mend; only its message is shown.</summary>
public sealed class AuthorException(string message) : Exception(message);

public static class Commands
{
    public static int Run(string[] args, Command[] commands)
    {
        if (Array.Find(commands, command => command.Name == args.FirstOrDefault()) is not { } chosen)
        {
            foreach (Command command in commands)
                Console.Error.WriteLine($"workbench {command.Name} {command.Words}\n    {command.Purpose}");
            return 2;
        }

        try
        {
            return chosen.Run(args[1..]);
        }
        catch (Exception e) when (e is AuthorException or UnknownSceneException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }
}
