using Korb_Mirel;
using Zeph;

namespace Game.Tests.Common;

public sealed class HelperTests
{
    [Theory]
    [InlineData(3661, "01:01:01")]
    [InlineData(0, "00:00:00")]
    [InlineData(360000, "100:00:00")]
    public void Times_are_written_as_hours_minutes_and_seconds(int seconds, string text)
    {
        Assert.Equal(text, UtilityClass.SecondsToHoursFormat(seconds));
        Assert.Equal(text, UtilityClass.MillisecondsToHoursFormat(seconds * 1000f));
    }

    [Theory]
    [InlineData(2, 0, 5, "2d 0h 0m 5s")]
    [InlineData(0, 0, 45, "45s")]
    [InlineData(0, 1, 0, "1h 0m 0s")]
    public void Time_left_is_written_without_leading_parts_that_are_zero(int days, int hours, int seconds, string text) =>
        Assert.Equal(text, UtilityClass.FormatTimeLeft(new TimeSpan(days, hours, 0, seconds)));

    [Theory]
    [InlineData("Europe/Moscow", true)]
    [InlineData("Russian Standard Time", true)]
    [InlineData("Asia/Omsk", true)]
    [InlineData("Europe/Berlin", false)]
    [InlineData("W. Europe Standard Time", false)]
    public void Russian_time_zones_are_recognised_by_their_names_on_every_system(string zone, bool isInRussia) => Assert.Equal(isInRussia, DataManager.IsInRussia(zone));

    [Fact]
    public void The_time_left_is_counted_down_from_24_hours_and_never_negative()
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
    public void The_servers_time_is_read_only_from_a_page_of_exactly_the_known_form(string page, bool isTime) =>
        Assert.Equal(isTime ? new DateTime(2026, 12, 18, 7, 30, 5) : DateTime.MinValue, DataManager.ExtractDateTime(page));

    [Fact]
    public void Marks_are_changed_and_names_of_bundles_are_found()
    {
        Assert.Equal(("1520", "123"), (UtilityClass.ReplaceFirstCharacter("1020", "5"), UtilityClass.ReplaceFirstCharacter("123", "5")));
        Assert.Equal(("0010", "0000"), (UtilityClass.ChangeCharacterOfString("0000", 2, '1'), UtilityClass.ChangeCharacterOfString("0000", 4, '1')));
        Assert.Equal(["Assets/Orvn/Level 717/Scenes/Orvn_717.tamber", "Assets/Orvn/Level 715/Scenes/Orvn_715.tamber"], UtilityClass.GenerateDecreasingAndFilteredLevelNames(717)[..2]);
        string id = new('a', 32);
        Assert.Equal((id, ""), (UtilityClass.ExtractIdentifier("cache/" + id), UtilityClass.ExtractIdentifier("cache/" + id[1..])));
    }

    [Fact]
    public void Merging_two_copies_of_progress_keeps_what_is_completed_in_either()
    {
        Assert.Equal([1, 2, 3, 1, 1, 2], UtilityClass.GainLevelState([1, 2, 3, 4, 5, 0], new int[6]));
        Assert.Equal([3, 3, 0], UtilityClass.GainLevelComplete([3, 0, 0], [0, 3, 0]));
        Assert.Equal([0, 0], UtilityClass.GainLevelComplete([3], [0, 0]));
    }
}
