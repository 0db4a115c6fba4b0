using Korb_Mirel;

namespace Game.Tests.Social;

public sealed class ReportedAchievementTests
{
    [Fact]
    public void Achievements_that_could_not_be_reported_are_reported_with_the_next_one()
    {
        using var game = new SocialGame();
        game.Hub.gameData.achievementData.allAchievements[7] = true; // As if it was unlocked while the server couldn't be reached.
        AchievementManager.Instance!.UnlockAcheivementById(3);
        game.WaitFor(() => game.WaitFor(game.Hub.Harbour.Send("GET", "/achievements", null, default)).Text == "achievement-4\nachievement-8", "both");
    }
}
