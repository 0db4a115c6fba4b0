using Engine;

namespace Korb_Mirel;

/// <summary>Shows for a moment of which day the messages are to which the player scrolls.</summary>
public sealed class MessageVisibilityChecker : Component
{
    private const float SCROLL_THRESHOLD = 0.1f, DEBOUNCE_DELAY = 0.2f, ShowTime = 1;

    public ScrollView? ScrollView;
    public MessageContainer? Container;
    public Label? Datetext;
    public Node? targetObject;

    private float _place;
    private double _next;
    private string _day = "";

    /// <summary>The view has moved.</summary>
    public void OnScroll()
    {
        if (ScrollView is not { } view || Time.Now < _next || Math.Abs(view.VerticalPlace - _place) < SCROLL_THRESHOLD)
            return;
        _place = view.VerticalPlace;
        _next = Time.Now + DEBOUNCE_DELAY;
        string day = Container?.Visible.LastOrDefault()?.Message.TimeAs("yyyy-MM-dd") ?? "";
        if (day == _day || day == "")
            return;
        _day = day;
        Datetext?.Text = day;
        targetObject?.Show();
        CancelCalls(Hide);
        Later(ShowTime, Hide);
    }

    private void Hide() => targetObject?.Hide();
}
