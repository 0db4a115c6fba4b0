using Engine;

namespace Platform;

/// <summary>The way to the game's server. Nobody should have to wait long for it, and the game goes on without.</summary>
public interface IHarbour
{
    /// <param name="form">Fields to send; none only asks.</param>
    /// <returns>In any case a reply, on the game's thread. Whether it is good tells whether there was an answer in time.</returns>
    Task<WebReply> Ask(string address, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken token);
}
