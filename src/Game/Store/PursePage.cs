using Engine;

namespace Korb_Mirel;

/// <summary>
/// Base class of pages that show how many coins, keys, hints and the like the player has. Each counter is optional: a scene sets those that it has.
/// </summary>
public abstract class PursePage : Component
{
    public Label? GoldCoinCountText, HintCountText, SkipCountText, VideoCountText, KeyCountText, SilverCoinCountText, SilverKeyCountText;

    /// <summary>Shows how long hints and other helps in levels are still free. Hidden if the player has no pass for that.</summary>
    public Node? PackTimer;
    public Label? PackTimerText;

    protected static DataManager Hub => DataManager.Instance;

    /// <summary>Opens the store. Called when the player clicks a counter.</summary>
    /// <param name="page">The store's page that sells what the counter shows.</param>
    public virtual void OpenStorePage(StorePageID page)
    {
        OnStoreOpening();
        Scenes.Find<StorePage>(Node)?.OpenStorePage(page);
    }

    /// <summary>Called before this page's <see cref="OpenStorePage"/> opens the store. Pages that would cover the store override this and close.</summary>
    protected virtual void OnStoreOpening() { }

    /// <summary>
    /// Updates the numbers on this page's counters, except on those to which new coins or the like are flying. Pages call this whenever
    /// <see cref="BaseDataManager.OnUIUpdate"/> is raised.
    /// </summary>
    protected void ShowPurse()
    {
        GameData purse = Hub.gameData;
        CollectEffect.ShowCount(GoldCoinCountText, purse.GoldCoinCount);
        CollectEffect.ShowCount(HintCountText, purse.HintCount);
        CollectEffect.ShowCount(SkipCountText, purse.SkipCount);
        CollectEffect.ShowCount(VideoCountText, purse.VideoCount);
        CollectEffect.ShowCount(KeyCountText, purse.KeyCount);
        CollectEffect.ShowCount(SilverCoinCountText, purse.SilverCoinCount);
        CollectEffect.ShowCount(SilverKeyCountText, purse.SilverKeyCount);
        PackTimer?.IsOn = purse.IsFreeForNow;
        PackTimerText?.Text = Hub.GetPassText();
    }

    /// <summary>
    /// Shows the counters of keys, skips and silver, or hides them if the player has none or doesn't need them yet. A counter is the parent of its label.
    /// </summary>
    protected void ShowCounters()
    {
        GameData purse = Hub.gameData;
        ShowCounter(KeyCountText, purse.KeyCount > 0 && Hub.AreKeysShown);
        ShowCounter(SkipCountText, purse.SkipCount > 0 && Hub.AreSkipsShown);
        ShowCounter(SilverCoinCountText, purse.SilverCoinCount > 0);
        ShowCounter(SilverKeyCountText, purse.SilverKeyCount > 0 && Hub.AreSilverKeysShown);
    }

    /// <summary>Shows or hides a counter, which is the parent of its label.</summary>
    protected static void ShowCounter(Label? count, bool isShown) => count?.Node.Parent?.IsOn = isShown;
}
