using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A chapter's card in the menu's list.</summary>
public sealed class ChapterCard : PlayerDataView
{
    public EnumLevelCategory category;
    public Picture? Image;
    public Label? Title;

    /// <summary>Shown if the chapter can be played.</summary>
    public Node? Progress;
    public Label? Completed;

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
