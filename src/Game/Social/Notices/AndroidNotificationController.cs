using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>The channel on which all of the game's reminders come.</summary>
public sealed class AndroidNotificationController : Component
{
    internal const string Channel = "channel_id";

    /// <summary>A desktop lets every program speak, and has settings of its own to silence it.</summary>
    public void RequestAuthorization() { }

    public void RegisterNotification() => Notices?.Register(new NoticeChannel(Channel, "Default Channel", "Generic notifications"));

    public void SendNotification(string title, string text, int seconds) => Notices?.Send(Channel, title, text, TimeSpan.FromSeconds(seconds));

    private static ILocalNotices? Notices => NativeNotificationController.Instance.Alive()?.Notices;
}

/// <summary>Has nothing of its own to do.</summary>
public sealed class IosNotificationsController : Component;
