namespace Platform;

/// <summary>Push notifications from the server on which players meet. The server keeps each until this game has shown it.</summary>
public sealed class Pushes : IPushes
{
    private readonly LiveConnection _connection;

    public Pushes(LiveConnection connection)
    {
        _connection = connection;
        connection.PushReceived += (id, push) =>
        {
            if (_received == null)
                return;
            _received(push);
            connection.Send(new { Seen = id });
        };
    }

    public event Action<Push>? Received
    {
        add
        {
            _received += value;
            _connection.Start();
        }

        remove => _received -= value;
    }

    private Action<Push>? _received;

    /// <summary>Always returns the same text. This server ignores it, since it recognises the player by their key.</summary>
    public Task<string> Token() => Task.FromResult("here");
}
