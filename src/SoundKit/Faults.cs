namespace SoundKit;

/// <summary>Collects what is written wrongly, so that an author sees everything at once.</summary>
internal sealed class Faults
{
    private readonly List<string> _all = [];

    /// <returns>Null if it can't be read.</returns>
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

    public void ThrowIfAny()
    {
        if (_all.Count > 0)
            throw new FormatException(string.Join('\n', _all));
    }
}
