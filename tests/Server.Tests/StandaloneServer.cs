using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Server.Tests;

/// <summary>A server in a process of its own, as <c>./serve</c> starts it, so that a test can kill it. Started again, it has the same address.</summary>
internal sealed class StandaloneServer(string data)
{
    private readonly int _port = FreePort();

    /// <summary>Host and port.</summary>
    public string Authority => string.Create(CultureInfo.InvariantCulture, $"localhost:{_port}");

    /// <summary>Starts the server, and waits until it is open.</summary>
    /// <param name="files">How many files and connections the system allows it to have open.</param>
    public async Task<Process> Start(int files = 4096)
    {
        Process server = Begin(files);
        string told = await server.StandardOutput.ReadLineAsync() ?? "";
        Assert.StartsWith("The harbour is open", told, StringComparison.Ordinal);
        return server;
    }

    /// <summary>Starts the server without waiting until it is open.</summary>
    public Process Begin(int files = 4096)
    {
        string program = typeof(HarbourServer).Assembly.Location;
        string[] command = ["-c", $"ulimit -n {files}; exec dotnet \"$@\"", "sh", program, "--port", $"{_port}", "--data", data];
        return Process.Start(new ProcessStartInfo("sh", command) { RedirectStandardOutput = true, RedirectStandardError = true })!;
    }

    private static int FreePort()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }
}
