using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>One kind of gift: the first is free, then there are bowls, one after the other.</summary>
public sealed class GiftTrack : Component
{
    private const int FewPennies = 30, EnoughKeys = 3;

    public GiftKind Kind;
    public List<GiftBowl> Bowls = [];

    /// <summary>How much the free one is.</summary>
    public Label? FreeText;

    public CollectEffect? CollectEffect;

    private int _free;

    /// <summary>The free one counts too.</summary>
    public int CollectCount { get; private set; }

    private static DataManager Hub => DataManager.Instance;

    /// <summary>Who has little gets more.</summary>
    public void Fill()
    {
        _free = Kind switch
        {
            GiftKind.Gold => Hub.gameData.GoldCoinCount < FewPennies ? 10 : 5,
            GiftKind.Keys => Math.Clamp(EnoughKeys - Hub.gameData.KeyCount, 1, EnoughKeys),
            GiftKind.Minutes => 45,
            _ => 5,
        };
        FreeText?.Text = $"+{_free}";
    }

    /// <returns>Whether it was still there.</returns>
    public bool ClaimFree()
    {
        if (CollectCount > 0)
            return false;
        Collect(_free);
        switch (Kind)
        {
            case GiftKind.Gold: UtilityClass.AnalyticsDailyCoinFree(); break;
            case GiftKind.Keys: UtilityClass.AnalyticsDailyKeyFree(); break;
            case GiftKind.Minutes: UtilityClass.AnalyticsDailyTimerFree(); break;
            case GiftKind.Lives: UtilityClass.AnalyticsDailyLifeFree(); break;
        }

        return true;
    }

    /// <summary>A card was watched for this bowl.</summary>
    public void Watch(GiftBowl bowl)
    {
        if (!bowl.Watch())
            return;
        Collect(bowl.Amount);
        switch (Kind)
        {
            case GiftKind.Gold: UtilityClass.AnalyticsDailyCoinAds(bowl.AdCount); break;
            case GiftKind.Keys: UtilityClass.AnalyticsDailyKeyAds(bowl.AdCount); break;
            case GiftKind.Minutes: UtilityClass.AnalyticsDailyTimerAds(bowl.AdCount); break;
            case GiftKind.Lives: UtilityClass.AnalyticsDailyLifeAds(bowl.AdCount); break;
        }
    }

    public void Draw()
    {
        for (int i = 0; i < Bowls.Count; i++)
            Bowls[i].Draw(isOpen: i < CollectCount);
    }

    public void Show(int amount) => CollectEffect?.ScaleAndMove(Hub.InvokeUIUpdate, amount);

    private void Collect(int amount)
    {
        CollectCount++;
        Hub.GiveGift(Kind, amount);
        Hub.Afterwards(() => Show(amount));
    }
}
