using Game.Walkthroughs;

namespace Workbench;

/// <summary>A command of this tool, such as <c>check</c>.</summary>
/// <param name="Arguments">The arguments as the list of commands shows them, such as "SCENE OUT.png".</param>
/// <param name="Purpose">What the command does, for that list.</param>
/// <param name="Run">Gets the arguments after the command's name. Returns the exit code: 0 if all went well.</param>
public sealed record Command(string Name, string Arguments, string Purpose, Func<string[], int> Run);

/// <summary>Thrown for a mistake that the author can correct. The tool prints only its message.</summary>
public sealed class AuthorException(string message) : Exception(message);

public static class Commands
{
    /// <summary>
    /// Runs the command that the first argument names, and returns its exit code. If there is no such command, prints a list of all, and returns 2.
    /// </summary>
    public static int Run(string[] args, Command[] commands)
    {
        if (Array.Find(commands, command => command.Name == args.FirstOrDefault()) is not { } chosen)
        {
            foreach (Command command in commands)
                Console.Error.WriteLine($"workbench {command.Name} {command.Arguments}\n    {command.Purpose}");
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
