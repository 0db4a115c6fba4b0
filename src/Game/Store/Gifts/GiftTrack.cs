using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>All gifts of one kind in the daily basket: a free one, then those for watching ads. Each is unlocked when the one before it was claimed.</summary>
public sealed class GiftTrack : Component
{
    private const int LowGold = 30, EnoughKeys = 3;

    public GiftKind Kind;
    public List<GiftBowl> Bowls = [];

    /// <summary>Shows the amount of the free gift.</summary>
    public Label? FreeText;

    /// <summary>A line behind the gifts, which fills as they are claimed.</summary>
    public Picture? FillImage;

    public CollectEffect? CollectEffect;

    private int _freeAmount;

    /// <summary>How many of the day's gifts of this kind were claimed in this visit to the menu, the free one included.</summary>
    public int CollectCount { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>
    /// Makes all gifts available again, as on a new day. Sets how much the free one holds, and shows it: players with little gold or few keys get more.
    /// </summary>
    public void Fill()
    {
        CollectCount = 0;
        Bowls.ForEach(static bowl => bowl.Fill());
        _freeAmount = Kind switch
        {
            GiftKind.Gold => Hub.gameData.GoldCoinCount < LowGold ? 10 : 5,
            GiftKind.Keys => Math.Clamp(EnoughKeys - Hub.gameData.KeyCount, 1, EnoughKeys),
            GiftKind.Minutes => 45,
            _ => 5,
        };
        FreeText?.Text = $"+{_freeAmount}";
    }

    /// <summary>Gives the free gift.</summary>
    /// <returns>False if the free gift was claimed before; then nothing happens.</returns>
    public bool ClaimFree()
    {
        if (CollectCount > 0)
            return false;
        Collect(_freeAmount);
        switch (Kind)
        {
            case GiftKind.Gold: UtilityClass.AnalyticsDailyCoinFree(); break;
            case GiftKind.Keys: UtilityClass.AnalyticsDailyKeyFree(); break;
            case GiftKind.Minutes: UtilityClass.AnalyticsDailyTimerFree(); break;
            case GiftKind.Lives: UtilityClass.AnalyticsDailyLifeFree(); break;
        }

        return true;
    }

    /// <summary>Counts an ad that was watched for a gift. If it was the last one needed, gives the gift.</summary>
    public void Watch(GiftBowl gift)
    {
        if (!gift.Watch())
            return;
        Collect(gift.Amount);
        switch (Kind)
        {
            case GiftKind.Gold: UtilityClass.AnalyticsDailyCoinAds(gift.AdCount); break;
            case GiftKind.Keys: UtilityClass.AnalyticsDailyKeyAds(gift.AdCount); break;
            case GiftKind.Minutes: UtilityClass.AnalyticsDailyTimerAds(gift.AdCount); break;
            case GiftKind.Lives: UtilityClass.AnalyticsDailyLifeAds(gift.AdCount); break;
        }
    }

    public void Draw()
    {
        for (int i = 0; i < Bowls.Count; i++)
            Bowls[i].Draw(isOpen: i < CollectCount);
        FillImage?.Fill = Math.Min(1, (float)CollectCount / Bowls.Count);
    }

    /// <summary>Shows how much a gift holds, then lets it fly to its counter. The gift itself was given before.</summary>
    public void Show(int amount) => CollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void Collect(int amount)
    {
        CollectCount++;
        Hub.GiveGift(Kind, amount);
        Hub.AfterSave(() => Show(amount));
    }
}
