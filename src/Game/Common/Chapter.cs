using Korb_Mirel;

namespace Zeph;

/// <summary>
/// A chapter of the game, which is a group of levels. Levels are numbered through the whole game: the first one of a chapter follows the last one of the
/// chapter before.
/// </summary>
/// <param name="First">Number of the chapter's first level.</param>
/// <param name="Last">Number of the chapter's last level.</param>
/// <param name="Released">How many of the chapter's levels are released; 0 if the whole chapter is still to come.</param>
/// <param name="Achievements">Numbers of the chapter's first and last achievement, counted from 0 through the whole game. Null if the chapter has none.</param>
/// <param name="CountsOnFrom">
/// Only for a chapter that is the second part of another: players see its levels numbered on from the first part. The level's number minus this value is the
/// one that they see.
/// </param>
/// <param name="WalkthroughsFrom">
/// Only for a second part whose walkthroughs (pages that show how a level is solved) are numbered on from the first part. The level's number minus this value
/// is that of its walkthrough.
/// </param>
public sealed record Chapter(
    int First, int Last, int Released, ChapterState Difficulty, string Title, (int First, int Last)? Achievements = null, int? CountsOnFrom = null, int? WalkthroughsFrom = null)
{
    /// <summary>All chapters, in the order of <see cref="EnumLevelCategory"/>. The last four values of that have no chapter yet.</summary>
    public static readonly Chapter[] All =
    [
        new(1, 25, 25, ChapterState.Expert, "The Inn at the End of the Ladder", Achievements: (23, 30)),
        new(26, 51, 26, ChapterState.Intermediate, "A House with Two Mondays", Achievements: (31, 37)),
        new(52, 75, 24, ChapterState.Easy, "A House with Two Mondays: The Other One", Achievements: (38, 42), CountsOnFrom: 25, WalkthroughsFrom: 25),
        new(76, 94, 19, ChapterState.Expert, "The Clockmaker's Quarrel", Achievements: (13, 17)),
        new(95, 110, 16, ChapterState.Easy, "The Clockmaker's Apology", Achievements: (18, 22), CountsOnFrom: 75, WalkthroughsFrom: 75),
        new(111, 135, 25, ChapterState.Intermediate, "Nobody Feeds the Lighthouse", Achievements: (0, 6)),
        new(136, 155, 20, ChapterState.Intermediate, "The Museum of Lost Umbrellas", Achievements: (7, 12)),
        new(156, 180, 25, ChapterState.Intermediate, "Seven Doors and a Goose", Achievements: (53, 63)),
        new(181, 200, 20, ChapterState.Intermediate, "The Night Train to Yesterday's Jam", Achievements: (64, 75)),
        new(201, 225, 25, ChapterState.Easy, "The Orchard That Snored", Achievements: (76, 86)),
        new(226, 250, 25, ChapterState.Intermediate, "A Choir of Kettles", Achievements: (87, 91)),
        new(251, 260, 10, ChapterState.Expert, "The Shortest Winter", Achievements: (94, 97)),
        new(261, 280, 20, ChapterState.Expert, "Under the Opera", Achievements: (98, 102)),
        new(281, 290, 10, ChapterState.Beginner, "The Postman's Holiday"),
        new(291, 310, 20, ChapterState.Intermediate, "The Island of Polite Bears", Achievements: (107, 111)),
        new(311, 330, 20, ChapterState.Intermediate, "The Library Went for a Walk", Achievements: (112, 116)),
        new(331, 345, 15, ChapterState.Beginner, "A Button off the Moon", Achievements: (103, 106)),
        new(346, 365, 20, ChapterState.Beginner, "A Button off the Moon: Sewn On", Achievements: (23, 30), CountsOnFrom: 330),
        new(366, 375, 10, ChapterState.Intermediate, "The Duke's Last Sneeze", Achievements: (23, 30)),
        new(376, 395, 20, ChapterState.Intermediate, "The Bridge That Changed Its Mind"),
        new(396, 415, 20, ChapterState.Intermediate, "Where the Carousel Sleeps"),
        new(416, 435, 20, ChapterState.Beginner, "Eleven Aunts"),
        new(436, 455, 20, ChapterState.Intermediate, "The Balloon Inspector"),
        new(456, 475, 20, ChapterState.Intermediate, "A Very Small Volcano"),
        new(476, 495, 20, ChapterState.Intermediate, "The Inventor's Umbrella Stand"),
        new(496, 515, 20, ChapterState.Intermediate, "The Glass Post Office"),
        new(516, 535, 0, ChapterState.Expert, "The Winter Palace Is Closed"),
        new(536, 555, 20, ChapterState.Intermediate, "The Town That Kept Its Echo"),
        new(556, 575, 20, ChapterState.Intermediate, "The Second-Hand Ghost"),
        new(576, 585, 10, ChapterState.Intermediate, "The Second-Hand Ghost: Returned"),
        new(586, 605, 20, ChapterState.Intermediate, "The Baker of Thunder"),
        new(606, 625, 16, ChapterState.Intermediate, "An Anchor in the Attic"),
        new(626, 650, 2, ChapterState.Intermediate, "The Tailor of Fogs"),
        new(651, 675, 0, ChapterState.Intermediate, "The Last Tram to the Sea"),
        new(676, 695, 7, ChapterState.Intermediate, "The Mapmaker's Thumb"),
        new(696, 715, 5, ChapterState.Intermediate, "The Beekeeper's Alibi"),
        new(716, 735, 20, ChapterState.Intermediate, "The Long Ebb"),
        new(736, 755, 0, ChapterState.Intermediate, "The Queen of the Car Park"),
        new(756, 780, 25, ChapterState.Expert, "A Piano in the Forest"),
        new(781, 800, 20, ChapterState.Intermediate, "The Hour Nobody Used"),
        new(801, 820, 20, ChapterState.Intermediate, "The Cat Who Owned a Bank"),
        new(821, 840, 20, ChapterState.Intermediate, "The Snow Globe Affair"),
        new(841, 860, 0, ChapterState.Intermediate, "The Cartographer's Wedding"),
        new(861, 880, 13, ChapterState.Intermediate, "A Ladder for the Giant"),
        new(881, 900, 5, ChapterState.Intermediate, "The Quiet Fireworks Factory"),
        new(901, 920, 0, ChapterState.Intermediate, "The Well-Read Whale"),
        new(921, 940, 0, ChapterState.Intermediate, "The Key Under the Weather"),
    ];

    public int LevelCount => Last - First + 1;

    public static Chapter? Of(EnumLevelCategory category) => All.ElementAtOrDefault((int)category);
}
