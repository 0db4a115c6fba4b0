using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The card of a chapter in the menu's list of chapters.</summary>
public sealed class ChapterCard : PlayerDataView
{
    public EnumLevelCategory category;
    public Picture? Image;
    public Label? Title;

    /// <summary>Shows how many levels of the chapter are completed. Hidden if none of them can be played yet.</summary>
    public Node? Progress;
    public Label? Completed;

    /// <summary>Opens the page with the chapter's story.</summary>
    public void Open() => Scenes.Find<MainMenuLevels>(Node)?.NewOpenQuorLevelSelectionPage(category);

    protected override void Created()
    {
        if (ChapterInfo.Picture(category) is { } picture)
        {
            Image?.Art = picture;
            Task.Run(() => picture.Image); // Decodes the picture in the background, so that scrolling doesn't wait for it.
        }

        Title?.Key = ChapterInfo.TitleKey(category);
    }

    protected override void Draw()
    {
        Progress?.IsOn = ChapterInfo.IsAvailable(category);
        Completed?.Text = $"{UtilityClass.GetTotalNoOfLevelCompleted(category, Hub.levelData)}/{UtilityClass.GetTotalNoOfLevels(category, Hub.levelData)}";
    }
}
