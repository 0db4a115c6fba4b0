namespace Platform;

/// <summary>Notifications that the game schedules for its own player.</summary>
public interface ILocalNotices
{
    /// <summary>Registers a channel. Notifications on other channels aren't shown.</summary>
    void Register(NoticeChannel channel);

    /// <summary>Schedules a notification.</summary>
    /// <returns>The notification's number, for <see cref="Cancel"/>.</returns>
    int Send(string channel, string title, string text, TimeSpan delay);

    /// <summary>Cancels a notification that wasn't shown yet. Otherwise, nothing happens.</summary>
    void Cancel(int id);
}

/// <summary>A group of notifications. The system may show its name and description to the player.</summary>
/// <param name="Importance">3 is the usual one. Desktops ignore it.</param>
public sealed record NoticeChannel(string Id, string Name, string Description, int Importance = 3);
