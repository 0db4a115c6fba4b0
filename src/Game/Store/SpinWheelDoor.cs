namespace Korb_Mirel;

/// <summary>The way to the second wheel: there while turns for it are sold, or some are left.</summary>
public sealed class SpinWheelDoor : Listed
{
    protected override void Draw() => Node.IsOn = IsOffered || DataManager.Instance.gameData.SpinCount > 0;
}
