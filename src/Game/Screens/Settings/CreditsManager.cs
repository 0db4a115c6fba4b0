using Engine;

namespace Korb_Mirel;

/// <summary>The credits. Their scene is loaded on top of others, and unloaded when it is closed.</summary>
public sealed class CreditsManager : Component
{
    public const string SceneName = "Credits";

    /// <summary>For each chapter that has people of its own one object with its number, such as Chapter37. Only that of the current chapter is shown.</summary>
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

    public void HideCreditsPage() => Scenes.Unload(SceneName);

    protected override void Enabled() => OpenCreditPage();
}
