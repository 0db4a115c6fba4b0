using Engine;

namespace Korb_Mirel;

/// <summary>A bowl of the basket. It is under its cloth until the one before is empty, and full when its cards have been watched.</summary>
public sealed class GiftBowl : Component
{
    private const int SurpriseOfGold = 3, SurpriseOfKeys = 7;

    public int ID;
    public int RewardValue;
    public int AdCount = 1;

    public Node? Locked, Claimed;
    public Button? ClaimButton;
    public Label? WatchedCountText;

    public int TotalWatched { get; private set; }

    public bool IsEaten => TotalWatched >= AdCount;

    /// <summary>Two bowls don't say how much is in them.</summary>
    public int Amount => ID switch
    {
        SurpriseOfGold => App.Random.Next(5, 10),
        SurpriseOfKeys => 1,
        _ => RewardValue,
    };

    /// <returns>Whether this was its last card.</returns>
    public bool Watch()
    {
        TotalWatched++;
        return IsEaten;
    }

    public void Draw(bool isOpen)
    {
        Locked?.IsOn = !isOpen;
        Claimed?.IsOn = IsEaten;
        ClaimButton?.Node.IsOn = isOpen && !IsEaten;
        if (AdCount == 1)
            WatchedCountText?.Key = "Store_Watch";
        else
            WatchedCountText?.Text = $"{TotalWatched}/{AdCount}";
    }
}
