using Engine;

namespace Korb_Mirel;

/// <summary>Base class of the two pages with a wheel of fortune. They can't be left while the wheel is turning.</summary>
public abstract class WheelPage : StoreExtraPage
{
    public TurningWheel? Wheel;

    /// <summary>The button that turns the wheel, and the number of turns that the player has left.</summary>
    public Button? SpinWheelButton;
    public Label? SpinWheelText;

    /// <summary>Lights up the field that has won.</summary>
    public Animator? WinHighlight;

    protected override bool MustStay => Wheel is { IsTurning: true };

    /// <summary>Closes the page, unless the wheel is still turning.</summary>
    public void CloseSpinWheel()
    {
        if (!MustStay)
            Node.Hide();
    }
}
