namespace SoundKit;

/// <summary>Collects the mistakes of an author's files, so that one run reports them all.</summary>
internal sealed class Faults
{
    private readonly List<string> _all = [];

    /// <summary>Calls a function that reads text. A <see cref="FormatException"/> is collected instead of thrown.</summary>
    /// <returns>Null if there was a mistake.</returns>
    public T? Try<T>(Func<T> read) where T : class
    {
        try
        {
            return read();
        }
        catch (FormatException fault)
        {
            _all.Add(fault.Message);
            return null;
        }
    }

    /// <exception cref="FormatException">Mistakes were collected; the message has a line for each.</exception>
    public void ThrowIfAny()
    {
        if (_all.Count > 0)
            throw new FormatException(string.Join('\n', _all));
    }
}
