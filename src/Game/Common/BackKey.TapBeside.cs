// A tap beside a panel or dialog does what Escape does there.
using System.Numerics;
using Engine;

namespace Korb_Mirel;

public sealed partial class BackKey
{
    private double _shownAt;

    /// <summary>
    /// Whether a tap beside this object, which must have an area such as a picture, does what Escape does. True for all panels and dialogs, by the template
    /// <c>Frame</c>. A scene sets it to false where a stray tap would cost the player something: a game that can still go on, an offer, or a typed text.
    /// </summary>
    public bool TakesTapBeside { get; set; }

    /// <summary>Does what Escape does if the player has tapped beside the panel on top since the last frame. Called once a frame.</summary>
    internal static void PressByTapBeside()
    {
        if (App.Current.Pointer.Lifted is { HasHandler: false, Hit: { } hit } tap && TopOf(_shown) is { TakesTapBeside: true } top && top.IsBeside(tap.Position, hit))
            Press();
    }

    /// <summary>Whether a tap was meant for the darkened screen around this panel, not for what was there before the panel has appeared.</summary>
    /// <param name="place">Where the tap has ended, in units from the middle of the screen.</param>
    /// <param name="hit">The object on which the tap began.</param>
    private bool IsBeside(Vector2 place, Node hit) => Time.RealNow >= _shownAt + LateTouches.ReactionSeconds && App.Pointer.At(place) == hit
        && hit.DrawingOrder <= Node.DrawingOrder && !hit.IsWithin(Node)
        && Node.Get<Area>()?.Contains(Node.FromScreenToLocal(place) * new Vector2(1, -1) * Screen.CanvasPerUnit) == false;
}
