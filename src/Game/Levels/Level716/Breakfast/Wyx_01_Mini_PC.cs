using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Level_716;

/// <summary>
/// Food or drink on the counter of the breakfast game. The player drags it to the guest, or taps it to send one there. Dragged food is served when it touches the
/// guest: if it was ordered, a new one appears at its place; if not, it goes back there. The object has the name of the food, such as "tea".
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

    private readonly List<Node> _sent = []; // Pictures of this food on their way to the guest. The food itself stays, so that it can be tapped again at once.
    private Vector2 _startPos;
    private Vector2 _grabOffset;
    private bool _isHeld;

    /// <summary>Moves this food back to its place on the counter, even if the player holds it. What is on its way to the guest disappears.</summary>
    public void PutBack()
    {
        _sent.ForEach(static dish => dish.Destroy());
        _sent.Clear();
        GoBack();
    }

    private void GoBack()
    {
        _isHeld = false;
        Node.StopTweens();
        Node.MoveTo(_startPos, ReturnSeconds);
        Node.ScaleTo(1, ReturnSeconds);
    }

    public void OnPointerEnter(Finger finger) => Node.ScaleTo(manager.ALplay ? HoverScale : 1, 0.1f);

    public void OnPointerLeave(Finger finger) => Node.ScaleTo(1, 0.1f);

    public void OnPointerPress(Finger finger)
    {
        if (!manager.ALplay)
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
        // WasReleased is false if the touch has ended because another window has opened.
        bool isTap = App.Pointer.WasReleased && Vector2.Distance(Node.Position, _startPos) < MaxTapDistance;
        if (isTap && charcter.GuestPosition is { } guest)
            SendTo(guest);
        GoBack();
        manager.audioManager?.StartPlayingAudio(1);
    }

    public void OnTriggerEnter(Collider other)
    {
        if (!_isHeld || !manager.canPlay || other.Node.Tag != "Player" || !manager.ALplay)
            return;
        manager.canPlay = false;
        if (charcter.Serve(Node.Name))
            Refill();
        else
            GoBack();
    }

    public void OnTriggerExit(Collider other) { }

    protected override void Created() => _startPos = Node.Position;

    protected override void Disabled() => PutBack();

    private void SendTo(Vector2 guest)
    {
        Node dish = Node.Parent!.AddChild("Sent");
        dish.Position = _startPos;
        dish.Add(new Picture { Art = Node.Get<Picture>()?.Art, Touch = false });
        _sent.Add(dish);
        int number = charcter.characterIndex;
        dish.MoveToWorld(guest, SlideSeconds, Ease.OutCubic).Then(() => Arrive(dish, number));
        if (charcter.CountOrdered(Node.Name) <= _sent.Count)
            App.Pointer.IgnoreSecondClick(); // A double click sends two only if the guest wants two.
    }

    /// <summary>Serves food that the player has sent. If it wasn't ordered, or that guest has gone, it goes back to the counter.</summary>
    /// <param name="guest">Number of the guest to whom it was sent.</param>
    private void Arrive(Node dish, int guest)
    {
        _sent.Remove(dish);
        if (manager.ALplay && guest == charcter.characterIndex && charcter.Serve(Node.Name))
            dish.Destroy();
        else
            dish.MoveTo(_startPos, ReturnSeconds).Then(dish.Destroy);
    }

    private void Refill()
    {
        _isHeld = false;
        Node.StopTweens();
        Node.Position = _startPos;
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, 0.3f, Ease.OutBack);
    }
}
