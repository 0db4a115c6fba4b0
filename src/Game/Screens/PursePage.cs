using Engine;

namespace Korb_Mirel;

/// <summary>A page that shows what the player owns. A scene has the counters that it wants.</summary>
public abstract class PursePage : Component
{
    private const int FewSilverKeys = 9; // Fewer buy nothing.

    public Label? GoldCoinCountText, HintCountText, SkipCountText, VideoCountText, KeyCountText, SilverCoinCountText, SilverKeyCountText;

    /// <summary>The clock of a running pass. It stands still outside of levels.</summary>
    public Node? PackTimer;
    public Label? PackTimerText;

    protected static DataManager Hub => DataManager.Instance;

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

    /// <summary>What players have only now and then is counted only then. Each label lies in its counter.</summary>
    protected void ShowCounters()
    {
        GameData purse = Hub.gameData;
        ShowCounter(KeyCountText, purse.KeyCount > 0);
        ShowCounter(SkipCountText, purse.SkipCount > 0);
        ShowCounter(SilverCoinCountText, purse.SilverCoinCount > 0);
        ShowCounter(SilverKeyCountText, purse.SilverKeyCount > FewSilverKeys);
    }

    protected static void ShowCounter(Label? count, bool isShown) => count?.Node.Parent?.IsOn = isShown;

    protected void ShowPassTime() => PackTimerText?.Text = Hub.TellPass();
}
