// Members whose names are fixed, and that nothing uses yet. Whoever uses one moves it to the file of its class.
namespace Korb_Mirel;

public sealed partial class ScrollingObjectSnap
{
    /// <summary>Scrolls to an item, so that it is at the top.</summary>
    /// <param name="index">Counted from 0.</param>
    public void MoveToIndex(int index) => MoveContent(PlaceOf(index));
}
