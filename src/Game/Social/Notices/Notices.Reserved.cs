using Engine;
using Platform;

namespace Korb_Mirel;

public sealed partial class QuorFirebaseManager
{
    /// <summary>Shows a text to this player as a notification that opens no page.</summary>
    public void SendCustomInGameNotification(string text) => Add(new Notice("", text));
}

public sealed partial class NativeNotificationController
{
    private const string ReminderKey = "notificationId"; // The preference that holds the id of the scheduled reminder.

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
}
