using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>A page that shows what the player owns. A scene has the counters that it wants.</summary>
public abstract class PursePage : Component
{
    protected const int LevelsBeforeKeys = 3; // Each has brought one. Whoever has as many from the basket knows of them, too.
    private const int FewSilverKeys = 9; // Fewer buy nothing.

    public Label? GoldCoinCountText, HintCountText, SkipCountText, VideoCountText, KeyCountText, SilverCoinCountText, SilverKeyCountText;

    /// <summary>The clock of a running pass. It stands still outside of levels.</summary>
    public Node? PackTimer;
    public Label? PackTimerText;

    protected static DataManager Hub => DataManager.Instance;

    protected static bool AreKeysOfUse => Math.Max(Hub.GetTotalLevelsCompleted(), Hub.gameData.KeyCount) >= LevelsBeforeKeys;

    /// <summary>A counter was touched: the store has more of this.</summary>
    public virtual void OpenStorePage(StorePageID page)
    {
        LeaveForStore();
        Scenes.Find<StorePage>(Node)?.OpenStorePage(page);
    }

    /// <summary>Closes a page that lies over the store.</summary>
    protected virtual void LeaveForStore() { }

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

    /// <summary>What players have only now and then is counted only then, and what buys nothing yet isn't counted. Each label lies in its counter.</summary>
    protected void ShowCounters()
    {
        GameData purse = Hub.gameData;
        ShowCounter(KeyCountText, purse.KeyCount > 0 && AreKeysOfUse);
        ShowCounter(SkipCountText, purse.SkipCount >= BaseQuorCommonClass.LEVEL_SKIP_COUNT);
        ShowCounter(SilverCoinCountText, purse.SilverCoinCount > 0);
        ShowCounter(SilverKeyCountText, purse.SilverKeyCount > FewSilverKeys);
    }

    protected static void ShowCounter(Label? count, bool isShown) => count?.Node.Parent?.IsOn = isShown;

    protected void ShowPassTime() => PackTimerText?.Text = Hub.TellPass();
}
