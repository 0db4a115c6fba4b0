using Engine;

namespace Korb_Mirel;

/// <summary>A gift of the daily basket that the player gets for watching one or more ads. It is locked until the gift before it is claimed.</summary>
public sealed class GiftBowl : Component
{
    private const int SurpriseGoldId = 3, SurpriseKeysId = 7;

    public int ID;
    public int RewardValue;
    public int AdCount = 1;

    public Node? Locked, Claimed;
    public Button? ClaimButton;
    public Label? WatchedCountText;

    public int TotalWatched { get; private set; }

    public bool IsClaimed => TotalWatched >= AdCount;

    /// <summary>
    /// How much gold, or how many keys, lives or minutes for mini-games, the gift holds. The surprise of gold draws a new number at each read, so read this
    /// once.
    /// </summary>
    public int Amount => ID switch
    {
        SurpriseGoldId => App.Random.Next(5, 10),
        SurpriseKeysId => 1,
        _ => RewardValue,
    };

    /// <summary>Makes the gift available again: no ad was watched for it.</summary>
    public void Fill() => TotalWatched = 0;

    /// <summary>Counts an ad that was watched for this gift.</summary>
    /// <returns>Whether it was the last ad needed. Then the caller must give the gift.</returns>
    public bool Watch()
    {
        TotalWatched++;
        return IsClaimed;
    }

    /// <param name="isOpen">Whether the gift before this one is claimed.</param>
    public void Draw(bool isOpen)
    {
        Locked?.IsOn = !isOpen;
        Claimed?.IsOn = IsClaimed;
        ClaimButton?.Node.IsOn = isOpen && !IsClaimed;
        if (AdCount == 1)
            WatchedCountText?.Key = "Store_Watch";
        else
            WatchedCountText?.Text = $"{TotalWatched}/{AdCount}";
    }
}
