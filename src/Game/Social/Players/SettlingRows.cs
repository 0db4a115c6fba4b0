using Engine;

namespace Korb_Mirel;

/// <summary>
/// Lets the rows of a list ignore touches for a moment after they have moved. Otherwise the second tap of a double tap on a row that goes would hit the next
/// one, and could decline a request there. The list adds this component to the parent of its rows.
/// </summary>
public sealed class SettlingRows : Component
{
    private const float Seconds = 0.6f; // Longer than a slow double tap.
    private const float FirstAlpha = 0.45f;

    private string[] _ids = [];

    /// <summary>Call this whenever rows were added, removed or sorted. Rows that were only added at the end don't move the others.</summary>
    /// <param name="rows">The parent of all rows.</param>
    /// <param name="ids">What each row shows, such as a player's id, from top to bottom.</param>
    public static void Update(Node? rows, IEnumerable<string> ids)
    {
        if (rows != null)
            (rows.Get<SettlingRows>() ?? rows.Add<SettlingRows>()).Update([.. ids]);
    }

    private CanvasGroup Group => Node.Get<CanvasGroup>() ?? Node.Add<CanvasGroup>();

    private void Update(string[] ids)
    {
        bool hasMoved = !ids.Take(_ids.Length).SequenceEqual(_ids);
        _ids = ids;
        if (!hasMoved)
            return;
        Group.Blocks = false;
        CancelCalls(EndSettling);
        Later(Seconds, EndSettling);
        Node.StopTweens();
        Node.Alpha = FirstAlpha;
        Node.FadeTo(1, Seconds);
    }

    private void EndSettling() => Group.Blocks = true;
}
