using Engine;

namespace Korb_Mirel;

/// <summary>Shows a date for a second when the player scrolls to chat messages of another day.</summary>
public sealed class MessageVisibilityChecker : Component
{
    private const float SCROLL_THRESHOLD = 0.1f, DEBOUNCE_DELAY = 0.2f, ShowSeconds = 1;

    public ScrollView? ScrollView;
    public MessageContainer? Container;
    public Label? Datetext;
    public Node? targetObject;

    private float _lastPlace;
    private double _next;
    private string _day = "";

    private string VisibleDay => Container?.Visible.LastOrDefault()?.Message.TimeAs("yyyy-MM-dd") ?? "";

    public void OnScroll()
    {
        if (ScrollView is not { } view || Time.Now < _next || Math.Abs(view.VerticalPlace - _lastPlace) < SCROLL_THRESHOLD)
            return;
        _lastPlace = view.VerticalPlace;
        _next = Time.Now + DEBOUNCE_DELAY;
        string day = VisibleDay;
        if (day == _day || day == "")
            return;
        _day = day;
        targetObject?.Show();
        CancelCalls(Hide);
        Later(ShowSeconds, Hide);
    }

    protected override void EachFrameLate()
    {
        if (targetObject is { IsOn: true })
            Datetext?.Text = VisibleDay; // The list may still be moving.
    }

    private void Hide() => targetObject?.Hide();
}
