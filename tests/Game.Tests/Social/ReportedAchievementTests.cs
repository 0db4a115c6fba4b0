using Korb_Mirel;

namespace Game.Tests.Social;

public sealed class ReportedAchievementTests
{
    [Fact]
    public void The_harbour_hears_what_it_has_missed()
    {
        using var game = new SocialGame();
        game.Hub.gameData.achievementData.allAchievements[7] = true; // On a day when nobody answered.
        AchievementManager.Instance!.UnlockAcheivementById(3);
        game.WaitFor(() => game.WaitFor(game.Hub.Harbour.Send("GET", "/achievements", null, default)).Text == "achievement-4\nachievement-8", "both");
    }
}
