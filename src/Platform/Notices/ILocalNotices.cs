namespace Platform;

/// <summary>Schedules notifications for the player at this computer. Those that weren't shown yet may be lost when the game ends.</summary>
public interface ILocalNotices
{
    /// <summary>Registers a channel, that is, a group of notifications. Notifications of channels that weren't registered aren't shown.</summary>
    void Register(NoticeChannel channel);

    /// <summary>Schedules a notification.</summary>
    /// <param name="channel">Id of its channel. If the channel wasn't registered before, the notification is never shown.</param>
    /// <param name="delay">How long from now it is to be shown.</param>
    /// <returns>The notification's number, for <see cref="Cancel"/>.</returns>
    int Send(string channel, string title, string text, TimeSpan delay);

    /// <summary>Cancels a notification. If it was shown already, nothing happens.</summary>
    /// <param name="id">The number that <see cref="Send"/> has returned.</param>
    void Cancel(int id);
}

/// <summary>A group of notifications. The system may show its name and description to the player.</summary>
/// <param name="Importance">How much the system should draw attention to its notifications: 3 is usual, a higher number is more. Desktops ignore it.</param>
public sealed record NoticeChannel(string Id, string Name, string Description, int Importance = 3);
