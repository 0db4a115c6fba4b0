using Platform;

namespace Game.Tests.Social;

public sealed class ReminderTests
{
    [Fact]
    public async Task Only_reminders_of_a_registered_channel_that_were_not_cancelled_are_shown()
    {
        List<string> shown = [];
        var notices = new DesktopNotices((title, _) => shown.Add(title));
        notices.Send("sea", "unknown", "", TimeSpan.Zero);
        notices.Register(new NoticeChannel("sea", "", ""));
        notices.Cancel(notices.Send("sea", "cancelled", "", TimeSpan.FromMilliseconds(30)));
        notices.Send("sea", "kept", "", TimeSpan.FromMilliseconds(30));
        for (int i = 0; i < 100 && shown.Count == 0; i++)
            await Task.Delay(30, TestContext.Current.CancellationToken);
        Assert.Equal(["kept"], shown);
    }
}
