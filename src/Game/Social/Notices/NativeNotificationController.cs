using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Reminders that the machine shows, also over other programs. One for all pages.</summary>
public sealed class NativeNotificationController : Component
{
    private const string Reminder = "notificationId"; // Its number, in the preferences.

    public AndroidNotificationController? androidNotificationController;
    public IosNotificationsController? iosNotificationController;
    public List<NotificationContent> notifications = [];

    public static NativeNotificationController? Instance { get; private set; }

    public ILocalNotices Notices { get; internal set; } = null!;

    /// <summary>The basket calls it when it opens. It reminds nobody: who is hungry comes back anyway.</summary>
    public void ScheduleAndroidNotification() { }

    /// <summary>A reminder to try them with, a minute from now.</summary>
    public void ScheduleAndroidNotificationTest()
    {
        Notices.Register(new NoticeChannel(AndroidNotificationController.Channel, "Channel Name", "Channel Description"));
        int id = Notices.Send(AndroidNotificationController.Channel, "Daily Reward", "Collect your Rewards", TimeSpan.FromMinutes(1));
        Log.Write($"Android notification scheduled with ID: {id}");
    }

    public void CancelScheduledNotification()
    {
        int id = App.Preferences.Number(Reminder, -1);
        if (id == -1)
        {
            Log.Write("No scheduled notification found to cancel.");
            return;
        }

        Notices.Cancel(id);
        Log.Write($"Android notification with ID: {id} has been canceled.");
        App.Preferences.Remove(Reminder);
    }

    protected override void Created()
    {
        if (!StayAlone(Instance))
            return;
        Instance = this;
        Notices = new DesktopNotices((title, text) => App.Notify(title, text, isAlsoInFront: true));
    }
}

public sealed class NotificationContent
{
    public string title = "", text = "";
}
