using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Server.Web;

/// <summary>Keeps one machine from taking all places: newcomers find some left, whatever it does with its own.</summary>
internal sealed class Crowd(int mostOfOne)
{
    private readonly Dictionary<IPAddress, int> _held = [];

    public ConnectionDelegate Before(ConnectionDelegate next) => async connection =>
    {
        IPAddress address = (connection.RemoteEndPoint as IPEndPoint)?.Address ?? IPAddress.None;
        if (!Enter(address))
        {
            connection.Abort();
            return;
        }

        try
        {
            await next(connection);
        }
        finally
        {
            Leave(address);
        }
    };

    private bool Enter(IPAddress address)
    {
        lock (_held)
        {
            int held = _held.GetValueOrDefault(address);
            if (held >= mostOfOne)
                return false;
            _held[address] = held + 1;
            return true;
        }
    }

    private void Leave(IPAddress address)
    {
        lock (_held)
        {
            if (--_held[address] == 0)
                _held.Remove(address);
        }
    }
}
