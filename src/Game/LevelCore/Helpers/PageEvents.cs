using Engine;

namespace Quor_Common;

/// <summary>Raises an event for the scene when the level's menu opens, and another one when it closes.</summary>
public sealed class EventOnSettingsPage : Component
{
    public BaseLevelManager? BaseLevelManager;

    public SceneEvent OpenedSettingsPage { get; } = new();
    public SceneEvent ClosedSettingsPage { get; } = new();

    private HashSet<EventOnSettingsPage>? Listeners => BaseLevelManager?.MainContainerLevelManager?.EventOnSettingsPages;

    public void SettingsPageOpened() => OpenedSettingsPage.Raise();

    public void SettingsPageClosed() => ClosedSettingsPage.Raise();

    public void SetUp() => BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);

    protected override void Created() => SetUp();

    protected override void Enabled() => Listeners?.Add(this);

    protected override void Disabled() => Listeners?.Remove(this);
}

/// <summary>Raises an event for the scene when the store opens in a level, and another one when it closes.</summary>
public sealed class EventOnStorePage : Component
{
    public BaseLevelManager? BaseLevelManager;

    public SceneEvent OpenedStorePage { get; } = new();
    public SceneEvent ClosedStorePage { get; } = new();

    private HashSet<EventOnStorePage>? Listeners => BaseLevelManager?.MainContainerLevelManager?.EventOnStorePages;

    public void StorePageOpened() => OpenedStorePage.Raise();

    public void StorePageClosed() => ClosedStorePage.Raise();

    public void SetUp() => BaseLevelManager ??= Scenes.Find<BaseLevelManager>(Node);

    protected override void Created() => SetUp();

    protected override void Enabled() => Listeners?.Add(this);

    protected override void Disabled() => Listeners?.Remove(this);
}
