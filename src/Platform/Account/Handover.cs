using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Platform;

/// <summary>Whoever follows a link while the game is open wants no second game: the first one gets the link.</summary>
public static class Handover
{
    private const int LongestLink = 4000;
    private const int PatienceMilliseconds = 500;

    /// <returns>Whether a game with these saves was open and has taken it.</returns>
    public static bool Give(string saves, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameOf(saves), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PatienceMilliseconds);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception trouble) when (trouble is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Listens until the program ends.</summary>
    /// <param name="received">Called on any thread, with whatever a program of the same user has sent.</param>
    public static void Receive(string saves, Action<string> received) => _ = Task.Run(async () =>
    {
        byte[] link = new byte[LongestLink];
        try
        {
            NamedPipeServerStream next = Listen(saves);
            while (true)
            {
                using NamedPipeServerStream pipe = next;
                await pipe.WaitForConnectionAsync();
                next = Listen(saves); // Before this one closes, or a link that comes meanwhile would be lost.
                int length = await pipe.ReadAtLeastAsync(link, LongestLink, throwOnEndOfStream: false);
                received(Encoding.UTF8.GetString(link, 0, length));
            }
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Write($"Links can't be handed over: {trouble.Message}");
        }
    });

    private static NamedPipeServerStream Listen(string saves) => new(
        NameOf(saves), PipeDirection.In, NamedPipeServerStream.MaxAllowedServerInstances, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);

    /// <summary>Short: some systems make a path of it.</summary>
    private static string NameOf(string saves) =>
        "long-ebb-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.TrimEndingDirectorySeparator(Path.GetFullPath(saves)))))[..16];
}
