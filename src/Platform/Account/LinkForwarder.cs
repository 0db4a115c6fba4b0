using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Platform;

/// <summary>
/// Passes links between two processes of the game. When a player opens an invitation's link, the system starts the game, which then hands the link to the game
/// that is running already.
/// </summary>
public static class LinkForwarder
{
    private const int MaxLinkBytes = 4000;
    private const int TimeoutMilliseconds = 500;

    /// <summary>Sends a link to the running game.</summary>
    /// <param name="saves">Folder of the saved games. Only a game that uses the same one gets the link.</param>
    /// <returns>False if no such game is running.</returns>
    public static bool TrySend(string saves, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeName(saves), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(TimeoutMilliseconds);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception trouble) when (trouble is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Begins to receive links in the background, and returns at once. Links are received until the program ends.</summary>
    /// <param name="saves">Folder of this game's saves, by which others find it.</param>
    /// <param name="received">Called for each link, on any thread. Any program of the same user can have sent the text, so check it.</param>
    public static void Receive(string saves, Action<string> received) => _ = Task.Run(async () =>
    {
        byte[] link = new byte[MaxLinkBytes];
        try
        {
            NamedPipeServerStream next = Listen(saves);
            while (true)
            {
                using NamedPipeServerStream pipe = next;
                await pipe.WaitForConnectionAsync();
                next = Listen(saves); // Opened before this one closes; otherwise a link that comes in between would be lost.
                int length = await pipe.ReadAtLeastAsync(link, MaxLinkBytes, throwOnEndOfStream: false);
                received(Encoding.UTF8.GetString(link, 0, length));
            }
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Write($"Links can't be handed over: {trouble.Message}");
        }
    });

    private static NamedPipeServerStream Listen(string saves) => new(
        PipeName(saves), PipeDirection.In, NamedPipeServerStream.MaxAllowedServerInstances,
        PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);

    /// <summary>
    /// Name of the pipe by which links reach the game that uses this folder of saves. It is short, because some systems use it as a file's path.
    /// </summary>
    private static string PipeName(string saves) =>
        "long-ebb-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.TrimEndingDirectorySeparator(Path.GetFullPath(saves)))))[..16];
}
