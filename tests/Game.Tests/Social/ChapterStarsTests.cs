using Korb_Mirel;

namespace Game.Tests.Social;

public sealed class ChapterStarsTests
{
    [Fact]
    public void The_page_of_a_chapter_shows_the_average_rating_of_all_players()
    {
        using var game = new SocialGame();
        game.Hub.gameData.CurrentLevelCategory = EnumLevelCategory.Quor37;
        game.WaitFor(game.Hub.RateChapter(4));
        game.Hub.gameData.ratingsData.Clear(); // Now only the server has the rating.
        game.Tap("OpenChapters");
        game.Tap("Chapter37");
        game.WaitFor(() => game.Node("ratingObj").IsShown, "the stars");
        Assert.Equal("4", game.Words("ratingObj"));
    }
}
