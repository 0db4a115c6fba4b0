using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Shows how many levels the player has completed in one group of chapters in the menu. Hidden if none of these chapters can be played yet.</summary>
public sealed class GenreProgress : PlayerDataView
{
    /// <summary>Holds the cards (<see cref="ChapterCard"/>) of the chapters whose completed levels are counted.</summary>
    public Node? Cards;
    public Label? Progress;

    protected override void Draw()
    {
        LevelData levels = Hub.levelData;
        EnumLevelCategory[] chapters = [.. Cards!.FindAll<ChapterCard>().Select(card => card.category).Where(ChapterInfo.IsAvailable)];
        Progress?.Node.IsOn = chapters.Length > 0;
        int completed = chapters.Sum(chapter => UtilityClass.GetTotalNoOfLevelCompleted(chapter, levels));
        int all = chapters.Sum(chapter => UtilityClass.GetTotalNoOfLevels(chapter, levels));
        Progress?.Text = LocalizationManager.Localize("Map_Progress", completed, all);
    }
}
