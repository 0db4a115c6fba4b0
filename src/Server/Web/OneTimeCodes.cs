using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Server.Web;

/// <summary>Keeps values under random codes. Whoever knows a code can take its value, but only once, and only for a while.</summary>
/// <param name="newCode">Makes a random code.</param>
/// <param name="lifetime">How long a code is valid.</param>
internal sealed class OneTimeCodes<T>(Func<string> newCode, TimeSpan lifetime)
{
    private readonly ConcurrentDictionary<string, (T Value, long Until)> _values = new();

    /// <summary>Adds a value, and returns its code.</summary>
    public string Add(T value)
    {
        RemoveWhere(static _ => false); // Only the old ones.
        string code = newCode();
        _values[code] = (value, Environment.TickCount64 + (long)lifetime.TotalMilliseconds);
        return code;
    }

    /// <returns>Whether the code is valid. It stays so.</returns>
    public bool TryFind(string code, [MaybeNullWhen(false)] out T value)
    {
        bool isKnown = _values.TryGetValue(code, out (T Value, long Until) found);
        value = found.Value;
        return isKnown && found.Until >= Environment.TickCount64;
    }

    /// <returns>Whether the code was valid. It isn't any more.</returns>
    public bool TryTake(string code, [MaybeNullWhen(false)] out T value) =>
        TryFind(code, out value) && _values.TryRemove(code, out _);

    /// <summary>Whether a value for which a condition is true can still be taken.</summary>
    public bool Any(Func<T, bool> condition) => _values.Values.Any(entry => entry.Until >= Environment.TickCount64 && condition(entry.Value));

    /// <summary>Removes the values for which a condition is true, and those whose codes are no longer valid.</summary>
    public void RemoveWhere(Func<T, bool> condition)
    {
        foreach ((string code, (T value, long until)) in _values)
        {
            if (until < Environment.TickCount64 || condition(value))
                _values.TryRemove(code, out _);
        }
    }
}
