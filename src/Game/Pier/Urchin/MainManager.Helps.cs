using Engine;
using Korb_Mirel;

namespace Quor_Common.Earned_Coins.P11;

/// <summary>Hints are counted, films are paid once for each level.</summary>
public sealed partial class MainManager
{
    private const int HintsAtFirst = 2;

    public int coinPerWalk = 5; // Gold.
    public Button? HintButton, WalkButton;
    public Label? HintCount, WalkPrice;

    private string CurrentWalkKey => $"{WalkKey}{levelindex}";

    private bool IsWalkPaid => App.Preferences.Number(CurrentWalkKey) != 0;

    public int getHint() => App.Preferences.Number(HintKey);

    public void setHint(int count)
    {
        App.Preferences.Set(HintKey, count);
        SetHintCountText();
    }

    public void addHint(int count) => setHint(getHint() + count);

    public void SetHintCountText() => HintCount?.Text = $"({getHint()})";

    public void showHintPurchase() => earnedCoinsPuzzleManager?.OpenStorePanel(Game);

    /// <summary>Opens the film of this level, which is paid for only once.</summary>
    public void checkWalk()
    {
        if (!IsWalkPaid)
        {
            if (earnedCoinsPuzzleManager?.reduceCoinCountOfMini(coinPerWalk, Game) != true)
                return;
            App.Preferences.Set(CurrentWalkKey, 1);
            ShowPrice();
        }

        earnedCoinsPuzzleManager?.LoadLink(WalkthroughLink.OfSmallGame(Game, Level));
    }

    private void ShowPrice()
    {
        WalkPrice?.Node.IsOn = !IsWalkPaid;
        WalkPrice?.Text = $"X{coinPerWalk}";
    }

    private void OfferHelps()
    {
        if (App.Preferences.Number(StartKey) == 0)
            App.Preferences.Set(HintKey, HintsAtFirst);
        App.Preferences.Set(StartKey, 1);
        SetHintCountText();
        HintButton?.OnClick.Add(() => _level.Alive()?.Game?.hint?.ShowHint());
        WalkButton?.OnClick.Add(checkWalk);
    }
}
