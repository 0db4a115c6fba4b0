using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

// While a step is played, and while a view is about to close by itself, touches are blocked. The player can ask to close the view all the same. If a thing from
// the inventory is on its way to an object in the view, the view also stays open until the thing has been used.
public abstract partial class CloseUpManager
{
    private (CloseUpRecord View, Vector2 Tap)? _leaving; // The view that the player wants to close, and where they have tapped for that.
    private BackKey? _lastPage; // The page that was on top in the last frame. Escape was meant for it, and may have closed it already.

    /// <summary>Whether a talk, a cut-scene or a page that tells the story lies over the view.</summary>
    private bool IsNarrating => Scenes.Find<NarrationTracker>(Node) is { IsNarratingNow: true };

    private bool IsThingComing => BaseLevelManager.InventoryManager is { Hand.IsDelivering: true };

    /// <summary>
    /// Closes the open view if the player has asked for that while touches are blocked: after the step that is being played, or at once if the view is about to
    /// close by itself.
    /// </summary>
    protected override void EachFrame()
    {
        if (App.Keyboard.WasPressed(Key.Escape) && LateTouchLayers.Exists(static layer => layer.Node.IsShown))
        {
            // A view closes by itself, or has just done so. What the player touches after the key is meant for the room.
            if (Transition.IsClosing)
                Transition.Finish();
            StopBlockingLateTouches();
        }

        bool isStepPlayed = BaseLevelManager.IsStepPlayed;
        if (OpenedView is { } view && (isStepPlayed || _pendingClose != null))
            NoticeLeaving(view);
        _lastPage = OpenedView == null ? null : BackKey.OpenPage;
        if (_leaving is not { } leaving || isStepPlayed || IsThingComing || (_pendingClose == null && BaseLevelManager.FullScreenCanvas is { IsOn: true }))
            return;
        _leaving = null;
        if (leaving.View != OpenedView || IsNarrating) // A talk that follows the step is about what the view shows.
            return;
        if (_pendingClose != null)
        {
            CancelCalls(_pendingClose);
            _pendingClose = null;
            CanClose = true;
        }

        CloseButton?.Click();
    }

    /// <summary>
    /// Keeps the open view from closing in two cases. During a talk or cut-scene over the view, asks whether to leave the level instead, as Escape does when no
    /// view is open. While a thing from the inventory is on its way to an object in the view, puts the closing off until the thing has been used. Called when the
    /// player wants to close the view.
    /// </summary>
    /// <returns>Whether the view stays open for now.</returns>
    private protected bool StaysOpen()
    {
        if (IsNarrating)
        {
            DataManager.Instance.EscapeGame(); // The player has pressed Escape: the close button is covered.
            return true;
        }

        if (!IsThingComing || OpenedView is not { } view)
            return false;
        _leaving ??= (view, App.Pointer.Lifted?.Position ?? default);
        return true;
    }

    /// <summary>
    /// Notices a tap on the close button or beside the view, or Escape, while touches are blocked. A second such tap at the same place changes nothing; one
    /// elsewhere is meant for what lies behind the view, and counts when that has closed.
    /// </summary>
    private void NoticeLeaving(CloseUpRecord view)
    {
        if (_lastPage?.Node.IsWithin(Node) == true && App.Keyboard.WasPressed(Key.Escape) && !BackKey.IsIgnored)
            _leaving ??= (view, default); // The middle of the screen: no tap beside the view is near that.
        if (App.Pointer.Lifted is not { IsDragging: false, HasHandler: false, Position: var place } || App.Pointer.AimedAt(place) is not { } aim
            || (aim != CloseButton?.Node && !(aim.IsWithin(Node) && aim.Get<TapOutside>() != null)))
            return;
        _leaving ??= (view, place);
        if (Vector2.Distance(place, _leaving.Value.Tap) < Pointer.SamePlaceDistance)
            App.Pointer.ForgetEarlyTouch();
        else
            App.Pointer.RepeatLater(Node, () => OpenedView == null, () => TapBehind(place));
    }

    /// <summary>Repeats a tap on what lies behind the view that has closed, unless the pointer has moved on since.</summary>
    private void TapBehind(Vector2 place)
    {
        if (App.Pointer.IsNear(place))
            App.Pointer.RepeatTap();
    }
}
