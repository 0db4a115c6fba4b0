using Engine;

namespace Korb_Mirel;

/// <summary>Asks for play money, over whatever is open. It lies on its dark sheet, hidden until something is bought.</summary>
public sealed class Till : Component
{
    private const double Afterwards = 0.6; // Seconds.

    public Label? Price, Text;
    public Node? PayButton;

    private Func<bool>? _pay;
    private Action? _decline;
    private double _lastPress = double.NegativeInfinity;

    public bool IsOpen => _pay != null;

    /// <param name="pay">Tells whether it could be written down.</param>
    public void Ask(Product product, Func<bool> pay, Action decline)
    {
        if (Time.RealNow - _lastPress < Afterwards)
        {
            _lastPress = Time.RealNow; // Somebody still presses where the button was: they don't want the next thing as well.
            decline();
            return;
        }

        (_pay, _decline) = (pay, decline);
        Price?.Text = LocalizationManager.Localize("Till_Price", product.PriceText);
        Text?.Key = "Till_Text";
        PayButton?.Show();
        Node.Show();
    }

    public void Pay()
    {
        Func<bool>? pay = _pay;
        Action? decline = _decline;
        _pay = null; // A second press finds nothing to pay.
        if (pay == null)
            return;
        if (pay())
        {
            _lastPress = Time.RealNow;
            Close();
            return;
        }

        _decline = decline;
        Text?.Key = "Till_Trouble";
        PayButton?.Hide();
    }

    public void Decline()
    {
        Action? decline = _decline;
        Close();
        decline?.Invoke();
    }

    private void Close()
    {
        _pay = null;
        _decline = null;
        Node.Hide();
    }
}
