namespace Korb_Mirel;

/// <summary>Shows the button that opens <see cref="SpinWheel"/> while turns for the wheel are for sale or the player has some left.</summary>
public sealed class SpinWheelLink : ShownIfSold
{
    protected override void Draw() => Node.IsOn = IsOffered || DataManager.Instance.gameData.SpinCount > 0;
}
