using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>Base of pages that show the player's coins, keys and helps. A scene gives it the counters that it wants.</summary>
public abstract class PursePage : Component
{
    protected const int LevelsBeforeKeysShow = 3; // From so many finished levels on, or with as many keys, players see their keys.
    protected const int MaxHiddenSilverKeys = 9; // Silver keys are shown only above this number, as so few buy nothing.

    public Label? GoldCoinCountText, HintCountText, SkipCountText, VideoCountText, KeyCountText, SilverCoinCountText, SilverKeyCountText;

    /// <summary>Shown while a pass for free help is running. Its time passes only in levels.</summary>
    public Node? PackTimer;
    public Label? PackTimerText;

    protected static DataManager Hub => DataManager.Instance;

    /// <summary>Whether the player sees keys and their counters: newcomers don't yet.</summary>
    protected static bool AreKeysShown => Math.Max(Hub.GetTotalLevelsCompleted(), Hub.gameData.KeyCount) >= LevelsBeforeKeysShow;

    /// <summary>Opens the store at the page that sells more of what a counter shows. Called when the counter is pressed.</summary>
    public virtual void OpenStorePage(StorePageID page)
    {
        OnStoreOpening();
        Scenes.Find<StorePage>(Node)?.OpenStorePage(page);
    }

    /// <summary>Called before the store opens. A page that would cover the store closes itself here.</summary>
    protected virtual void OnStoreOpening() { }

    protected void ShowPurse()
    {
        GameData purse = Hub.gameData;
        GoldCoinCountText?.Text = $"{purse.GoldCoinCount}";
        HintCountText?.Text = $"{purse.HintCount}";
        SkipCountText?.Text = $"{purse.SkipCount}";
        VideoCountText?.Text = $"{purse.VideoCount}";
        KeyCountText?.Text = $"{purse.KeyCount}";
        SilverCoinCountText?.Text = $"{purse.SilverCoinCount}";
        SilverKeyCountText?.Text = $"{purse.SilverKeyCount}";
        PackTimer?.IsOn = purse.IsFreeForNow;
        ShowPassTime();
    }

    /// <summary>Hides the counters of what the player has none of, or too little to buy anything. A label's parent is its counter.</summary>
    protected void ShowCounters()
    {
        GameData purse = Hub.gameData;
        ShowCounter(KeyCountText, purse.KeyCount > 0 && AreKeysShown);
        ShowCounter(SkipCountText, purse.SkipCount >= BaseQuorCommonClass.LEVEL_SKIP_COUNT);
        ShowCounter(SilverCoinCountText, purse.SilverCoinCount > 0);
        ShowCounter(SilverKeyCountText, purse.SilverKeyCount > MaxHiddenSilverKeys);
    }

    protected static void ShowCounter(Label? count, bool isShown) => count?.Node.Parent?.IsOn = isShown;

    protected void ShowPassTime() => PackTimerText?.Text = Hub.GetPassText();
}
