namespace Korb_Mirel;

/// <summary>The way to the box at the theatre. Who has bought each of its packs has been seen enough.</summary>
public sealed class VipDoor : Listed
{
    protected override void Draw() => Node.IsOn = IsOffered && !DataManager.Instance.AllVIPBought();
}
