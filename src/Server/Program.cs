using System.Runtime.InteropServices;
using Server;
using Server.Live;
using Server.Storage;
using Server.Web;

const string Help = """
    Runs a harbour for The Long Ebb: a server on which the players of a home or a club meet.
      --port N          the port to listen on; without it, 7160 or the next free one
      --data FOLDER     the folder for accounts, messages and all else that players leave here
      --keeper PLAYER   the id of a player who becomes an administrator; can be given several times
    """;

int? port = null;
string data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
    "The Long Ebb harbour");

HashSet<string> administrators = [];
for (int i = 0; i < args.Length; i += 2)
{
    string value = i + 1 < args.Length ? args[i + 1] : "";
    switch (args[i])
    {
        case "--port" when ushort.TryParse(value, out ushort number) && number > 0: port = number; break;
        case "--data" when value != "": data = value; break;
        case "--keeper" when value != "": administrators.Add(value); break;
        default:
            Console.WriteLine(Help);
            return 2;
    }
}

if (Sockets.Public(port) is not { } socket)
{
    Console.Error.WriteLine(port == null ? "All usual ports are taken. Choose another one with --port." : $"Port {port} is taken.");
    return 1;
}

using var folder = new FolderLock(data);
if (!folder.TryTake())
{
    Console.Error.WriteLine($"Another harbour or game is already using {data}. End it first, or choose another folder with --data.");
    return 1;
}

using var database = Database.Open(data);
var connections = new GameConnections();
int maxConnections = OpenFileLimit.MaxConnections(Limits.ConnectionsStandalone);
using Listener listener = Listener.Start(socket,
    new AllPages(database, new ServerOptions { Data = data, Administrators = administrators }, connections).Harbour, isPublic: true, maxConnections);
string[] addresses = listener.Addresses();
Console.WriteLine(addresses.Length == 0 ? "The harbour is open, but this machine is in no network." : "The harbour is open. In the game, under Friends, type:");
foreach (string address in addresses)
    Console.WriteLine("  " + address);
if (maxConnections < Limits.ConnectionsStandalone)
    Console.WriteLine($"It has room for {maxConnections} connections, not for {Limits.ConnectionsStandalone}: this system allows no more open files (ulimit -Hn).");

using var end = new ManualResetEventSlim();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
end.Wait();
connections.Close();
return 0;

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true; // The process must not end before everything is closed.
    end.Set();
}
