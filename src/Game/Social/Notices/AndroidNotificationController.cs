using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Sends reminders to the player of this game, all on one channel. Despite its name, it works on desktops.</summary>
public sealed class AndroidNotificationController : Component
{
    internal const string Channel = "channel_id";

    /// <summary>Does nothing: on desktops, programs needn't ask whether they may show notifications.</summary>
    public void RequestAuthorization() { }

    public void RegisterNotification() => Notices?.Register(new NoticeChannel(Channel, "Default Channel", "Generic notifications"));

    /// <param name="seconds">How long from now it is shown.</param>
    public void SendNotification(string title, string text, int seconds) => Notices?.Send(Channel, title, text, TimeSpan.FromSeconds(seconds));

    private static ILocalNotices? Notices => NativeNotificationController.Instance.Alive()?.Notices;
}

/// <summary>Empty, since the game runs on desktops only.</summary>
public sealed class IosNotificationsController : Component;
