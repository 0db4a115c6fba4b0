using Engine;

namespace Korb_Mirel;

/// <summary>Shows how much the player gets for watching a rewarded ad, as text on the button that offers it.</summary>
public sealed class AdRewardLabel : PlayerDataView
{
    /// <summary>What the ad is watched for: one of the constants of <see cref="AdPurpose"/>.</summary>
    public int Purpose;

    /// <summary>Text key of the reward's name, such as "Store_Hints". If the player gets only one, the text "Store_Hints_One" is used, if it exists.</summary>
    public string Thing = "";

    public Label? Amount, What;

    protected override void Draw()
    {
        Amount?.Text = $"{Hub.AdRewardFor(Purpose)}";
        What?.Key = LocalizationManager.KeyFor(Thing, Hub.AdRewardFor(Purpose));
        if (Purpose == AdPurpose.Video) // A walkthrough takes several ads: also show how many were watched.
            Amount?.Text += $" ({DataManager.AdsPerVideo - Hub.gameData.VideoCountAdsWatchCount}/{DataManager.AdsPerVideo})";
    }
}
