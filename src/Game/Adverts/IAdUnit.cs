namespace Korb_Mirel;

/// <summary>One kind of place in which a sponsor's card can be shown. All calls come on the game's thread.</summary>
public interface IAdUnit
{
    bool IsReady { get; }

    /// <param name="done">Gets null, or what went wrong.</param>
    void Load(Action<string?> done);

    /// <param name="earned">The card was watched to its end. It stays a moment longer.</param>
    /// <param name="closed">This or <paramref name="failed"/> is called once, at the very end.</param>
    void Show(Action earned, Action closed, Action<string> failed);

    void Hide();
}
