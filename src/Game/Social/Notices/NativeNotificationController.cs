using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Schedules and cancels reminders, which the desktop shows even over other programs. One instance serves all scenes.</summary>
public sealed partial class NativeNotificationController : Component
{
    public AndroidNotificationController? androidNotificationController;
    public IosNotificationsController? iosNotificationController;
    public List<NotificationContent> notifications = [];

    public static NativeNotificationController? Instance { get; private set; }

    public ILocalNotices Notices { get; internal set; } = null!;

    /// <summary>Does nothing: the game has no daily reminder. Called when the page with the daily gift opens.</summary>
    public void ScheduleAndroidNotification() { }

    protected override void Created()
    {
        if (!KeepAsSingleton(Instance))
            return;
        Instance = this;
        Notices = new DesktopNotices((title, text) => App.Notify(title, text, isAlsoInFront: true));
    }
}

public sealed class NotificationContent
{
    public string title = "", text = "";
}
