using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Schedules reminders, which the desktop shows to the player. Despite its name, it works on desktops. All its reminders belong to one channel.
/// </summary>
public sealed class AndroidNotificationController : Component
{
    internal const string Channel = "channel_id";

    /// <summary>Does nothing: on desktops, programs needn't ask whether they may show notifications.</summary>
    public void RequestAuthorization() { }

    public void RegisterNotification() => Notices?.Register(new NoticeChannel(Channel, "Default Channel", "Generic notifications"));

    /// <summary>Schedules a reminder. It is lost if the game ends before its time.</summary>
    /// <param name="seconds">In how many seconds the reminder is shown.</param>
    public void SendNotification(string title, string text, int seconds) => Notices?.Send(Channel, title, text, TimeSpan.FromSeconds(seconds));

    private static ILocalNotices? Notices => NativeNotificationController.Instance.Alive()?.Notices;
}

/// <summary>Does nothing, since the game runs on desktops only.</summary>
public sealed class IosNotificationsController : Component;
