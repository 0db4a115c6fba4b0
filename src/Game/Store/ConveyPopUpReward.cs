using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The page that sells a multiplier for the rewards of ads, which lasts a day. Set <see cref="UtilityData.rewardPopUpId"/> before it opens, to say which one.
/// 1: twice the reward; 2: three times; 3: four times.
/// </summary>
public sealed class ConveyPopUpReward : Component
{
    /// <summary>The offers, of which one is shown. Null on the page that always shows all three.</summary>
    public Node? Reward2xObj, Reward3xObj, Reward4xObj;

    /// <summary>Shows the offer that <see cref="UtilityData.rewardPopUpId"/> names.</summary>
    public void OpenPage()
    {
        if (UtilityData.rewardPopUpId is < 1 or > 3)
            return;
        Reward2xObj?.IsOn = UtilityData.rewardPopUpId == 1;
        Reward3xObj?.IsOn = UtilityData.rewardPopUpId == 2;
        Reward4xObj?.IsOn = UtilityData.rewardPopUpId == 3;
    }

    public void ClosePage() => Node.Hide();

    protected override void Enabled()
    {
        MyIAPManager.GetInstance.closeConnecting += ClosePage;
        OpenPage();
    }

    protected override void Disabled() => MyIAPManager.GetInstance.closeConnecting -= ClosePage;
}
