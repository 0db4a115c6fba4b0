namespace Platform;

/// <summary>The notices of the harbour where the player is now. Each stays there until the game has shown it.</summary>
public sealed class Pushes : IPushes
{
    private readonly LiveLine _line;

    public Pushes(LiveLine line)
    {
        _line = line;
        line.PushCame += (id, push) =>
        {
            if (_received == null)
                return;
            _received(push);
            line.Say(new { Seen = id });
        };
    }

    public event Action<Push>? Received
    {
        add
        {
            _received += value;
            _line.Start();
        }

        remove => _received -= value;
    }

    private Action<Push>? _received;

    /// <summary>The harbour knows the player by their key, so there is nothing to prove by it.</summary>
    public Task<string> Token() => Task.FromResult("here");
}
