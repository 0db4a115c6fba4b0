using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// A special offer that ends after a day, or when it is bought. In the menu, it is a small tag with a countdown, which opens when it is tapped, and by itself
/// for a few seconds once in each run of the game. In the store, it lies among the other goods. Newcomers (<see cref="DataManager.IsNewcomer"/>) don't see it
/// yet.
/// </summary>
public sealed class OneDayOffer1 : Component, IAutoOpenPage
{
    private const float OpenSeconds = 6;

    public Node? Folded, Open;
    public Label? timerText, OpenTimerText;
    public Button? onePurchaseListener;

    private int _shownSeconds = -1;

    /// <summary>Whether the offer's day is over, or the player has bought it. It doesn't come back then. False before its day begins.</summary>
    public static bool IsOver => Offer.initialCheck && Left <= TimeSpan.Zero;

    private static DataManager Hub => DataManager.Instance;

    private static QuorTimeSpanOneDayOffer Offer => Hub.gameData.offer1TimeSpan;

    private static TimeSpan Left => Offer is { initialCheck: true, completed: false, purchased: false, StartTime: { } begun }
        ? begun.AddDays(1) - App.Current.Time.Today
        : TimeSpan.Zero;

    private static bool IsRunning => Left > TimeSpan.Zero && !Hub.IsNewcomer;

    public bool IsDue => !UtilityData.ONE_TIME_SHOW_DAILY_OFFER_CHECK && IsRunning && MyIAPManager.GetInstance.IsListed(MyIAPManager.ProductIDCoins_Keys_Offer);

    public void AutoOpen()
    {
        UtilityData.ONE_TIME_SHOW_DAILY_OFFER_CHECK = true;
        Expand();
        Later(OpenSeconds, () =>
        {
            if (Open is { IsOn: true })
                BackKey.IgnoreLate(Node);
            Collapse();
        });
    }

    public void Expand()
    {
        CancelCalls();
        Open?.Show();
        Folded?.Hide();
    }

    public void Collapse()
    {
        Open?.Hide();
        Folded?.IsOn = IsRunning;
    }

    public void oneDayPurchase() => MyIAPManager.GetInstance.PurchaseProduct(MyIAPManager.ProductIDCoins_Keys_Offer);

    protected override void Started()
    {
        onePurchaseListener?.OnClick.Add(oneDayPurchase);
        if (!Hub.gameData.ondayOfferPopUp)
        {
            Hub.gameData.ondayOfferPopUp = true; // Even if the offer is over: DailyGiftPage opens by itself only after this.
            Hub.SaveGameData();
        }

        if (Open != null && !Offer.initialCheck)
            Hub.CheckOffer1(Offer); // The offer lasts one day, which begins when the menu first shows the offer.
        Collapse();
    }

    protected override void EachFrame()
    {
        if (Folded is not { IsOn: true } && Open is not { IsOn: true })
            return;
        if (IsOver) // Before its day begins, only the workbench shows the offer, in pictures.
        {
            Offer.completed = true;
            Hub.SaveGameData();
            Collapse();
            return;
        }

        var seconds = (int)Left.TotalSeconds;
        if (seconds != _shownSeconds)
        {
            _shownSeconds = seconds;
            string text = UtilityClass.SecondsToHoursFormat(seconds);
            timerText?.Text = text;
            OpenTimerText?.Text = text;
        }

        if (Open is { IsOn: true } && App.Pointer is { WasPressed: true, Position: { } place } && !IsPartOfOffer(App.Pointer.At(place)))
            Collapse(); // The press still reaches what lies under it.
    }

    /// <summary>Whether an object is the offer or a part of it, so that pressing it doesn't close the offer. False for null.</summary>
    private bool IsPartOfOffer(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            if (node == Node)
                return true;
        }

        return false;
    }
}
