using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>Something to eat or drink on the counter. It is served as soon as it touches the guest, carried there or sent by a tap; there is always more of it.</summary>
public sealed class Wyx_01_Mini_PC : Component, IPointerPress, IPointerRelease, IPointerDrag, IPointerHover, ITriggerHandler
{
    private const float Lift = 1.12f;
    private const float Offer = 1.05f;
    private const float ReturnSeconds = 0.18f;
    private const float SlideSeconds = 0.25f;
    private const float LongestTap = 0.3f; // Farther than this, it was carried.

    public Wyx_01_Mini_Manager manager = null!;
    public Wyx_01_Mini_Charcter charcter = null!;

    /// <summary>By it the guest is touched; it is off while nobody waits.</summary>
    public Collider? colliderA;

    private Vector2 _startPos;
    private Vector2 _grip;
    private bool _isHeld;
    private bool _isSent;

    /// <summary>Back to its mat, wherever it is.</summary>
    public void PutBack()
    {
        _isHeld = _isSent = false;
        Node.StopTweens();
        Node.MoveTo(_startPos, ReturnSeconds);
        Node.ScaleTo(1, ReturnSeconds);
    }

    public void OnPointerEnter(Finger finger) => Node.ScaleTo(manager.ALplay ? Offer : 1, 0.1f);

    public void OnPointerLeave(Finger finger) => Node.ScaleTo(1, 0.1f);

    public void OnPointerPress(Finger finger)
    {
        if (!manager.ALplay || _isSent)
            return;
        manager.canPlay = true;
        manager.audioManager?.StartPlayingAudio(0);
        _isHeld = true;
        _grip = Node.WorldPosition - finger.Position;
        Node.Index = int.MaxValue; // Over the others.
        Node.StopTweens();
        Node.ScaleTo(Lift, 0.08f);
    }

    public void OnPointerDrag(Finger finger)
    {
        if (_isHeld && manager is { ALplay: true, canPlay: true })
            Node.WorldPosition = finger.Position + _grip;
    }

    public void OnPointerRelease(Finger finger)
    {
        if (!_isHeld)
            return;
        if (charcter.GuestPosition is { } guest && Vector2.Distance(Node.Position, _startPos) < LongestTap)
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
