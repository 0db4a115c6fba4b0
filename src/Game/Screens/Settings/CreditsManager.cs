using Engine;

namespace Korb_Mirel;

/// <summary>The page with the credits. Its scene is loaded on top of another one, and unloaded when the page closes.</summary>
public sealed class CreditsManager : Component
{
    public const string SceneName = "Credits";

    /// <summary>
    /// Holds the names of the people in the story of each chapter, in one object for each chapter that has some, such as Chapter37. Only that of the current
    /// chapter is shown.
    /// </summary>
    public Node? Chapters;
    public Label? ChapterName;

    private static DataManager Hub => DataManager.Instance;

    public void OpenCreditPage()
    {
        EnumLevelCategory current = Hub.gameData.CurrentLevelCategory;
        ChapterName?.Key = ChapterInfo.TitleKey(current);
        foreach (Node chapter in Chapters?.Children ?? [])
            chapter.IsOn = chapter.Name == $"Chapter{(int)current + 1}";
    }

    public void HideCreditsPage()
    {
        Node.Hide(); // The scene stays until the next frame. Until then, a page that opens in place of this one would take it for open.
        Scenes.Unload(SceneName);
    }

    protected override void Enabled() => OpenCreditPage();
}
