using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Food or drink on the counter of the breakfast game. The player drags it to the guest, or taps it to send it there. It is served when it touches the guest:
/// if it was ordered, a new one appears at its place; if not, it goes back there. The object has the name of the food, such as "tea".
/// </summary>
public sealed class Wyx_01_Mini_PC : Component, IPointerPress, IPointerRelease, IPointerDrag, IPointerHover, ITriggerHandler
{
    private const float HeldScale = 1.12f;
    private const float HoverScale = 1.05f;
    private const float ReturnSeconds = 0.18f;
    private const float SlideSeconds = 0.25f;
    private const float MaxTapDistance = 0.3f; // If the food was moved farther, the player has dragged it.

    public Wyx_01_Mini_Manager manager = null!;
    public Wyx_01_Mini_Charcter charcter = null!;

    /// <summary>This food's collider: when it touches the guest, the food is served. Off from when a guest leaves until the next one has arrived.</summary>
    public Collider? colliderA;

    private Vector2 _startPos;
    private Vector2 _grabOffset;
    private bool _isHeld;
    private bool _isSent;

    /// <summary>Moves this food back to its place on the counter, even if the player holds it or it is on its way to the guest.</summary>
    public void PutBack()
    {
        _isHeld = _isSent = false;
        Node.StopTweens();
        Node.MoveTo(_startPos, ReturnSeconds);
        Node.ScaleTo(1, ReturnSeconds);
    }

    public void OnPointerEnter(Finger finger) => Node.ScaleTo(manager.ALplay ? HoverScale : 1, 0.1f);

    public void OnPointerLeave(Finger finger) => Node.ScaleTo(1, 0.1f);

    public void OnPointerPress(Finger finger)
    {
        if (!manager.ALplay || _isSent)
            return;
        manager.canPlay = true;
        manager.audioManager?.StartPlayingAudio(0);
        _isHeld = true;
        _grabOffset = Node.WorldPosition - finger.Position;
        Node.Index = int.MaxValue; // Draws it over the other food.
        Node.StopTweens();
        Node.ScaleTo(HeldScale, 0.08f);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_isHeld && manager is { ALplay: true, canPlay: true })
            Node.WorldPosition = finger.Position + _grabOffset;
    }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        if (charcter.GuestPosition is { } guest && Vector2.Distance(Node.Position, _startPos) < MaxTapDistance)
            SendTo(guest);
        else
            PutBack();
        manager.audioManager?.StartPlayingAudio(1);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (!(_isSent || (_isHeld && manager.canPlay)) || other.Node.Tag != "Player" || !manager.ALplay)
            return;
        manager.canPlay = false;
        if (charcter.Serve(Node.Name))
            Refill();
        else
            PutBack();
    }

    public void OnTriggerExit(Collider other) { }

    protected override void Created() => _startPos = Node.Position;

    protected override void Disabled() => PutBack();

    private void SendTo(Vector2 guest)
    {
        _isHeld = false;
        _isSent = true;
        Node.StopTweens();
        Node.MoveToWorld(guest, SlideSeconds, Ease.OutCubic).Then(PutBack);
    }

    private void Refill()
    {
        _isHeld = _isSent = false;
        Node.StopTweens();
        Node.Position = _startPos;
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, 0.3f, Ease.OutBack);
    }
}
