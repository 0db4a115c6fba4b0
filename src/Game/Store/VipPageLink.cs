namespace Korb_Mirel;

/// <summary>Shows the button that opens <see cref="VipPage"/> while its packs are for sale and the player hasn't bought all of them.</summary>
public sealed class VipPageLink : ShownIfSold
{
    protected override void Draw() => Node.IsOn = IsOffered && !DataManager.Instance.AllVIPBought();
}
