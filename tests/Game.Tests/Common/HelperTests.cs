using Korb_Mirel;
using Zeph;

namespace Game.Tests.Common;

public sealed class HelperTests
{
    [Theory]
    [InlineData(3661, "01:01:01")]
    [InlineData(0, "00:00:00")]
    [InlineData(360000, "100:00:00")]
    public void Seconds_as_a_clock(int seconds, string text)
    {
        Assert.Equal(text, UtilityClass.SecondsToHoursFormat(seconds));
        Assert.Equal(text, UtilityClass.MillisecondsToHoursFormat(seconds * 1000f));
    }

    [Theory]
    [InlineData(2, 0, 5, "2d 0h 0m 5s")]
    [InlineData(0, 0, 45, "45s")]
    [InlineData(0, 1, 0, "1h 0m 0s")]
    public void Time_left_in_words(int days, int hours, int seconds, string text) =>
        Assert.Equal(text, UtilityClass.FormatTimeLeft(new TimeSpan(days, hours, 0, seconds)));

    [Theory]
    [InlineData("Europe/Moscow", true)]
    [InlineData("Russian Standard Time", true)]
    [InlineData("Asia/Omsk", true)]
    [InlineData("Europe/Berlin", false)]
    [InlineData("W. Europe Standard Time", false)]
    public void A_time_zone_tells_the_country_on_every_system(string zone, bool isInRussia) => Assert.Equal(isInRussia, DataManager.IsInRussia(zone));

    [Fact]
    public void Refills_come_a_day_after_the_last_one()
    {
        using var game = new HubGame();
        DateTime now = game.Player.App.Time.Today;

        Assert.Equal(3600, UtilityClass.CalculateTimeLeftRetSeconds(new LifeLeft { StartTime = now.AddHours(-23) }));
        Assert.Equal("0:59:5", UtilityClass.CalculateTimeLeft(new LifeLeft { StartTime = now.AddHours(-23).AddSeconds(-55) }));
        Assert.Equal(0, UtilityClass.CalculateTimeLeftRetSeconds(new QuorTimeSpan { StartTime = now.AddDays(-3) }));
        Assert.Equal(0, UtilityClass.CalculateTimeLeftRetSeconds(new MemoryGameTimeData()));
    }

    [Theory]
    [InlineData("Current date and local time on this server is 18-12-2026 07:30:05", true)]
    [InlineData("Current date and local time on this server is 18-12-2026 07:30:05 (CET)", true)]
    [InlineData("current date and local time on this server is 18-12-2026 07:30:05", false)]
    [InlineData("Current date and local time on this server is 8-12-2026 07:30:05", false)]
    [InlineData("Current date and local time on this server is 18-12-2026 07:30:05 (", false)]
    [InlineData("<html>Not found</html>", false)]
    public void The_servers_time_is_read_strictly(string page, bool isTime) =>
        Assert.Equal(isTime ? new DateTime(2026, 12, 18, 7, 30, 5) : DateTime.MinValue, DataManager.ExtractDateTime(page));

    [Fact]
    public void Marks_and_names()
    {
        Assert.Equal(("1520", "123"), (UtilityClass.ReplaceFirstCharacter("1020", "5"), UtilityClass.ReplaceFirstCharacter("123", "5")));
        Assert.Equal(("0010", "0000"), (UtilityClass.ChangeCharacterOfString("0000", 2, '1'), UtilityClass.ChangeCharacterOfString("0000", 4, '1')));
        Assert.Equal(["Assets/Orvn/Level 717/Scenes/Orvn_717.tamber", "Assets/Orvn/Level 715/Scenes/Orvn_715.tamber"], UtilityClass.GenerateDecreasingAndFilteredLevelNames(717)[..2]);
        string id = new('a', 32);
        Assert.Equal((id, ""), (UtilityClass.ExtractIdentifier("cache/" + id), UtilityClass.ExtractIdentifier("cache/" + id[1..])));
    }

    [Fact]
    public void Two_copies_of_progress_are_joined()
    {
        Assert.Equal([1, 2, 3, 1, 1, 2], UtilityClass.GainLevelState([1, 2, 3, 4, 5, 0], new int[6]));
        Assert.Equal([3, 3, 0], UtilityClass.GainLevelComplete([3, 0, 0], [0, 3, 0]));
        Assert.Equal([0, 0], UtilityClass.GainLevelComplete([3], [0, 0]));
    }
}
