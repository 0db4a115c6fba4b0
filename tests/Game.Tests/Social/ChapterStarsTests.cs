using Korb_Mirel;

namespace Game.Tests.Social;

public sealed class ChapterStarsTests
{
    [Fact]
    public void A_chapter_shows_what_all_players_gave()
    {
        using var game = new SocialGame();
        game.Hub.gameData.CurrentLevelCategory = EnumLevelCategory.Quor37;
        game.WaitFor(game.Hub.RateChapter(4));
        game.Hub.gameData.ratingsData.Clear(); // Only the harbour knows it now.
        game.Tap("OpenChapters");
        game.Tap("Chapter37");
        game.WaitFor(() => game.Node("ratingObj").IsShown, "the stars");
        Assert.Equal("4", game.Words("ratingObj"));
    }
}
