namespace SoundKit;

/// <summary>Collects the mistakes of an author's files, so that one run reports them all.</summary>
internal sealed class Faults
{
    private readonly List<string> _all = [];

    /// <summary>Calls a function that reads text. If it throws a <see cref="FormatException"/>, that is caught, and its message collected.</summary>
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

    /// <summary>Throws one exception for all collected mistakes, if there are any.</summary>
    /// <exception cref="FormatException">There are mistakes. The message has a line for each.</exception>
    public void ThrowIfAny()
    {
        if (_all.Count > 0)
            throw new FormatException(string.Join('\n', _all));
    }
}
