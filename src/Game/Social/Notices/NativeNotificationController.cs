using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Schedules and cancels reminders, which the desktop shows even over other programs. One instance serves all scenes.</summary>
public sealed class NativeNotificationController : Component
{
    private const string ReminderKey = "notificationId"; // The preference that holds the id of the scheduled reminder.

    public AndroidNotificationController? androidNotificationController;
    public IosNotificationsController? iosNotificationController;
    public List<NotificationContent> notifications = [];

    public static NativeNotificationController? Instance { get; private set; }

    public ILocalNotices Notices { get; internal set; } = null!;

    /// <summary>Does nothing: the game has no daily reminder. Called when the page with the daily gift opens.</summary>
    public void ScheduleAndroidNotification() { }

    /// <summary>Schedules a reminder for a minute from now, so that developers can see one.</summary>
    public void ScheduleAndroidNotificationTest()
    {
        Notices.Register(new NoticeChannel(AndroidNotificationController.Channel, "Channel Name", "Channel Description"));
        int id = Notices.Send(AndroidNotificationController.Channel, "Daily Reward", "Collect your Rewards", TimeSpan.FromMinutes(1));
        Log.Write($"Android notification scheduled with ID: {id}");
    }

    /// <summary>Cancels the reminder whose id is in the preferences. The game never saves one there, so this normally only writes to the log.</summary>
    public void CancelScheduledNotification()
    {
        int id = App.Preferences.Number(ReminderKey, -1);
        if (id == -1)
        {
            Log.Write("No scheduled notification found to cancel.");
            return;
        }

        Notices.Cancel(id);
        Log.Write($"Android notification with ID: {id} has been canceled.");
        App.Preferences.Remove(ReminderKey);
    }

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
