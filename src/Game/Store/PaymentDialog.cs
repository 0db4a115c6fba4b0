using Engine;

namespace Korb_Mirel;

/// <summary>Dialog that asks the player to pay for a product with play money. It covers all other pages.</summary>
public sealed class PaymentDialog : Component
{
    private const double RepeatedPressSeconds = 0.6;

    public Label? Product, Price, Text;
    public Node? PayButton;

    private Func<bool>? _pay;
    private Action? _decline;
    private double _lastPress = double.NegativeInfinity;

    public bool IsOpen => _pay != null;

    /// <summary>Opens the dialog. Declines at once if the player has paid for something a moment ago.</summary>
    /// <param name="pay">Called when the player pays. Returns whether the order could be saved. If not, the dialog says so, and can only be closed.</param>
    /// <param name="decline">Called when the dialog closes and nothing was bought.</param>
    public void Ask(Product product, Func<bool> pay, Action decline)
    {
        if (Time.RealNow - _lastPress < RepeatedPressSeconds)
        {
            _lastPress = Time.RealNow; // A fast series of presses on the last purchase's button must not buy this, too.
            decline();
            return;
        }

        (_pay, _decline) = (pay, decline);
        Product?.Text = product.Name;
        Price?.Text = LocalizationManager.Localize("Till_Price", product.PriceText);
        Text?.Key = "Till_Text";
        PayButton?.Show();
        Node.Show();
    }

    public void Pay()
    {
        Func<bool>? pay = _pay;
        Action? decline = _decline;
        _pay = null; // A second press mustn't pay again.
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
