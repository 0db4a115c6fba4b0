using Workbench.Build;

namespace Workbench;

/// <summary>Where the authors' files lie, and where the game's content is built.</summary>
/// <param name="Root">The folder that holds <c>content</c>.</param>
public sealed record ProjectFolder(string Root)
{
    public string Content => Path.Combine(Root, "content");
    public string Built => Path.Combine(Root, "build", "content");

    /// <summary>Archives for players to fetch.</summary>
    public string Bundles => Path.Combine(Root, "build", "bundles");

    /// <summary>What the build remembers from one time to the next.</summary>
    public string Memory => Path.Combine(Root, "build", "memory");

    /// <summary>What other checkouts have built.</summary>
    public SharedFiles Shared { get; init; } = new(null);

    /// <summary>Told how far a build is, if anybody waits for it.</summary>
    public BuildProgress? Progress { get; init; }

    /// <summary>Two builds would spoil each other's memory, so the second one waits.</summary>
    public IDisposable WaitForTurn()
    {
        Directory.CreateDirectory(Memory);
        for (int tries = 1; ; tries++)
        {
            try
            {
                return new FileStream(Path.Combine(Memory, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(Path.Combine(Memory, "lock")))
            {
                if (tries == 10)
                    Console.Error.WriteLine("Something is being made here already, perhaps for a game that is open. Waiting for it …");
                Thread.Sleep(100);
            }
        }
    }

    /// <summary>The nearest one above the folder in which the command was given.</summary>
    public static ProjectFolder Find()
    {
        for (string? at = Directory.GetCurrentDirectory(); at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, "content", "art", "palette.txt")))
                return new ProjectFolder(at) { Shared = SharedFiles.OfUser() };
        }

        throw new AuthorException("Run this inside the project's folder.");
    }
}
