using Engine;

namespace Korb_Mirel;

/// <summary>
/// Lets a picture tell by how much the rewards for ads are multiplied (<see cref="DataManager.AdRewardMultiplier"/>). Without a multiplier, the picture is
/// empty.
/// </summary>
public sealed class AdMultiplierSign : PlayerDataView
{
    /// <summary>The pictures for two, three and four times the reward.</summary>
    public List<Art> Times = [];

    protected override void Draw() => Node.Get<Picture>()!.Art = Times.ElementAtOrDefault(Hub.AdRewardMultiplier - 2);
}
