using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Tells how many levels of one kind of story are finished, once there are any to play.</summary>
public sealed class GenreProgress : HubView
{
    /// <summary>The cards of its chapters.</summary>
    public Node? Cards;
    public Label? Progress;

    protected override void Draw()
    {
        LevelData levels = Hub.levelData;
        EnumLevelCategory[] chapters = [.. Cards!.FindAll<ChapterCard>().Select(card => card.category).Where(ChapterLook.IsHere)];
        Progress?.Node.IsOn = chapters.Length > 0;
        Progress?.Text = LocalizationManager.Localize("Map_Progress",
            chapters.Sum(chapter => UtilityClass.GetTotalNoOfLevelCompleted(chapter, levels)), chapters.Sum(chapter => UtilityClass.GetTotalNoOfLevels(chapter, levels)));
    }
}
