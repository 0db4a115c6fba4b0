namespace Platform;

/// <summary>Notices that the game leaves for its own player, shown by the machine when their time has come.</summary>
public interface ILocalNotices
{
    /// <summary>Whatever is sent on a channel that nobody has registered isn't shown.</summary>
    void Register(NoticeChannel channel);

    /// <returns>The number by which it can be cancelled.</returns>
    int Send(string channel, string title, string text, TimeSpan delay);

    /// <summary>What was shown or cancelled before stays so.</summary>
    void Cancel(int id);
}

/// <param name="Importance">3 is what most notices have.</param>
public sealed record NoticeChannel(string Id, string Name, string Description, int Importance = 3);
