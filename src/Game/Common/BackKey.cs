using Engine;

namespace Korb_Mirel;

/// <summary>
/// Says what the Escape key does while this object is shown, such as closing the page. If several are shown, Escape reaches only the one that is drawn on top.
/// If none is, the game asks whether to leave.
/// </summary>
public sealed partial class BackKey : Component
{
    private const float LateSeconds = 1;

    private static List<BackKey> _shown = []; // Not readonly, so that it is reset when a script starts the game again in the same process.
    private static double _ignoredUntil = double.NegativeInfinity;

    /// <summary>Whether an object with a <see cref="BackKey"/> is shown. That is so while any page or dialog is open.</summary>
    public static bool IsAnyShown => _shown.Count > 0;

    /// <summary>
    /// The page or dialog that is drawn on top; null if none is open. Objects that only block Escape don't count. A method that waits for the server before it
    /// opens a page compares this before and after: if it has changed, the player has gone on, and the page mustn't open any more.
    /// </summary>
    internal static BackKey? OpenPage => TopOf(_shown.Where(static key => key.IsOpenPage));

    /// <summary>Raised when the player presses Escape and this object is on top.</summary>
    public SceneEvent OnPressed { get; } = new();

    /// <summary>False for an object that only covers the screen until a page opens, and doesn't count as a page itself.</summary>
    public bool IsPage { get; set; } = true;

    private bool IsOpenPage => IsPage && OnPressed.HasListeners;

    /// <summary>The objects of all open pages and dialogs, in the order in which they have appeared. Those that only block Escape don't count.</summary>
    internal static IEnumerable<Node> OpenPages => _shown.Where(static key => key.IsOpenPage).Select(static key => key.Node);

    /// <summary>Whether Escape does nothing now, because of <see cref="IgnoreLate"/>.</summary>
    internal static bool IsIgnored => App.Current.Time.RealNow < _ignoredUntil;

    /// <summary>
    /// Lets Escape do nothing for a moment. Called just before a page closes by itself: the player may be about to close it, too, and would then close what lies
    /// behind it, or be asked whether to leave. Also called just after a page has opened, since the key may still be meant for what was there before. Has no
    /// effect while another page lies over this one, because Escape is meant for that.
    /// </summary>
    /// <param name="changed">The page that closes or has opened, or an object around it.</param>
    /// <param name="seconds">
    /// How long Escape does nothing. <see cref="LateTouches.ReactionSeconds"/> for a page that has opened, because players soon want to close that.
    /// </param>
    public static void IgnoreLate(Node changed, float seconds = LateSeconds)
    {
        if (OpenPage is not { } top || top.Node.IsWithin(changed))
            _ignoredUntil = App.Current.Time.RealNow + seconds;
    }

    /// <summary>Does what the Escape key does now: raises <see cref="OnPressed"/> of the object that is drawn on top.</summary>
    /// <returns>False if no object with a <see cref="BackKey"/> is shown. The caller then asks whether to leave.</returns>
    public static bool Press()
    {
        if (IsIgnored)
            return true;
        if (TopOf(_shown) is not { } top)
            return false;
        top.OnPressed.Raise();
        return true;
    }

    /// <summary>Returns the key whose object is drawn on top: of several with the same order, the one that has appeared last. Null if there are none.</summary>
    private static BackKey? TopOf(IEnumerable<BackKey> keys) => keys.MaxBy(static key => (key.Node.DrawingOrder, _shown.IndexOf(key)));

    protected override void Enabled()
    {
        _shown.Add(this);
        _shownAt = Time.RealNow;
        if (!OnPressed.HasListeners)
            return;
        App.Pointer.CancelCovered();
        App.Pointer.IgnoreSecondClick(); // If the clicked button is still there, such as an arrow back, a double click would press it again.
        _ignoredUntil = double.NegativeInfinity; // From now on, Escape is meant for this object.
    }

    protected override void Disabled()
    {
        _shown.Remove(this);
        if (OnPressed.HasListeners)
            App.Pointer.IgnoreSecondClick();
    }
}
