using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Server.Tests;

/// <summary>A server in a process of its own, as ./serve starts it, so that it can be killed. It comes back at the same place.</summary>
internal sealed class AloneServer(string data)
{
    private readonly int _port = FreePort();

    public string Place => string.Create(CultureInfo.InvariantCulture, $"localhost:{_port}");

    /// <param name="files">How many the system lets it open.</param>
    public async Task<Process> Start(int files = 4096)
    {
        Process server = Begin(files);
        string told = await server.StandardOutput.ReadLineAsync() ?? "";
        Assert.StartsWith("The harbour is open", told, StringComparison.Ordinal);
        return server;
    }

    /// <summary>Starts it without waiting until it is open.</summary>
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
