using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>
/// A scroll view whose content can also be zoomed, with two fingers, the wheel or (if <see cref="m_canDoubleTapZoom"/> is set) a double tap. The point under
/// the fingers stays where it is, except near the edges.
/// </summary>
public abstract partial class PinchZoomView : ScrollView, ITouchable, IPointerClick
{
    private const float ZoomTolerance = 0.001f;
    private const float DoubleTapSeconds = 0.5f;
    private const float DoubleTapDistance = 100 / Screen.CanvasPerUnit;
    private const float LimitTolerance = 0.25f; // How near to its limit the zoom has to be for a double tap to change it.

    private Vector2 _doubleTapPosition;

    public float m_minZoom = 1;
    public float m_maxZoom = 2;

    /// <summary>How quickly the content approaches <see cref="m_currentZoom"/>: the part of the difference that it covers per second.</summary>
    public float m_zoomLerpSpeed = 10;

    /// <summary>The scale that the content is to have, from <see cref="m_minZoom"/> to <see cref="m_maxZoom"/>. It gets there gradually.</summary>
    public float m_currentZoom = 1;

    public bool m_canDoubleTapZoom;

    /// <summary>Shown while the content is zoomed. Its <c>BackKey</c> lets Escape call <see cref="ZoomOut"/>.</summary>
    public Node? Zoomed;

    /// <summary>Position of the content within its parent when it isn't zoomed, in units.</summary>
    public Vector2 m_InitialBGPosition;

    /// <summary>Called when two fingers begin to zoom, and in each frame in which the zoom changes.</summary>
    public Action? OnPinchZoom;

    public int DoubleTouchCount { get; set; }
    public bool m_isPinching { get; private set; }

    /// <summary>Whether the content can't be dragged: from the beginning of a zoom with two fingers until all fingers are lifted.</summary>
    public bool m_blockPan { get; private set; }

    /// <summary>
    /// Despite its name, whether the content is just growing or shrinking to <see cref="m_currentZoom"/>. See also <see cref="IsTouchable"/>.
    /// </summary>
    public bool m_isZoomed { get; private set; }

    /// <summary>Whether the player has just made a double tap. The next frame carries it out.</summary>
    public bool m_isTapZoomed { get; private set; }

    /// <summary>The point under the fingers or the mouse when a zoom began, in the content's own coordinates. It stays where it is on the screen.</summary>
    public Vector2 m_startPinchCenterPosition { get; private set; }

    /// <summary>The point under the fingers or the mouse when a zoom began: despite its name, in the world.</summary>
    public Vector2 m_startPinchScreenPosition { get; private set; }
    public float m_startPinchDist { get; private set; }
    public float m_startPinchZoom { get; private set; }
    public Vector2 m_firstTouchPosition { get; private set; }

    /// <summary>Whether the content is zoomed, so that it can be dragged. If not, drags go to the object around this view.</summary>
    public bool IsTouchable => ContentScale > m_minZoom;

    private float ContentScale => Content?.Scale.X ?? 1;
    private IReadOnlyList<Finger> Fingers => App.Pointer.Fingers;

    /// <summary>Ends the zoom at once, so that the whole content is shown.</summary>
    public void RevertPinchZoom()
    {
        m_currentZoom = m_minZoom;
        m_isZoomed = m_isTapZoomed = false;
        Velocity = Vector2.Zero;
        Content?.Scale = Vector2.One;
        Content?.Position = m_InitialBGPosition;
    }

    /// <summary>Lets the content shrink until the whole of it is shown.</summary>
    public void ZoomOut()
    {
        m_currentZoom = m_minZoom;
        SetFixedPoint(Node.WorldPosition);
    }

    public void OnPointerClick(Finger finger)
    {
        bool isDrag = Vector2.Distance(finger.Start, finger.Position) >= App.Pointer.DragStart;
        // Clicks on an object that handles only presses reach this view, too. They were meant for the object, so they don't zoom in.
        bool isForObject = !IsTouchable && App.Pointer.HandlerAt(finger.Start) != Node;
        if (!m_canDoubleTapZoom || Fingers.Count > 1 || isDrag || isForObject)
            return;
        DoubleTouchCount++;
        if (DoubleTouchCount == 1)
        {
            m_firstTouchPosition = finger.Position;
            Later(DoubleTapSeconds, ForgetTap);
            return;
        }

        CancelCalls(ForgetTap);
        ForgetTap();
        m_isTapZoomed = Vector2.Distance(finger.Position, m_firstTouchPosition) < DoubleTapDistance;
        _doubleTapPosition = finger.Position;
    }

    public override void OnPointerWheel(Finger finger)
    {
        m_currentZoom = ClampZoom(m_currentZoom * (1 + finger.Wheel));
        SetFixedPoint(finger.Position);
    }

    protected override void MoveContent(Vector2 position)
    {
        if (!m_isPinching && !m_blockPan)
            base.MoveContent(position);
    }

    protected override void EachFrame()
    {
        if (Content == null)
            return;
        if (Fingers is [var one, var other] && IsOnView(one) && IsOnView(other))
        {
            one.CancelClick(); // Otherwise, what lies under the fingers would be used when they are lifted.
            other.CancelClick();
            Pinch(one.Position, other.Position);
        }
        else
        {
            EndPinch();
        }

        if (m_isTapZoomed)
            ZoomByTap();
        ApproachZoom();
        Zoomed?.IsOn = IsTouchable;
    }

    protected override void Disabled()
    {
        base.Disabled();
        m_isPinching = m_blockPan = false;
    }

    /// <summary>Whether a finger went down on this view or something in it.</summary>
    private bool IsOnView(Finger finger) => finger.Hit?.IsWithin(Node) == true;

    private void Pinch(Vector2 first, Vector2 second)
    {
        float distance = Vector2.Distance(first, second);
        if (!m_isPinching)
        {
            if (distance == 0)
                return; // The zoom is relative to the first distance, which mustn't be 0.
            m_isPinching = m_blockPan = true;
            m_startPinchDist = distance;
            m_startPinchZoom = m_currentZoom;
            SetFixedPoint((first + second) / 2);
            OnPinchZoom?.Invoke();
        }

        m_currentZoom = ClampZoom(m_startPinchZoom * distance / m_startPinchDist);
    }

    private void EndPinch()
    {
        m_isPinching = false;
        m_blockPan &= Fingers.Count > 0;
    }

    /// <summary>Zooms to the largest size, or from there back to the smallest. In between, a double tap changes nothing.</summary>
    private void ZoomByTap()
    {
        m_isTapZoomed = false;
        SetFixedPoint(_doubleTapPosition);
        if (m_currentZoom < m_minZoom + LimitTolerance)
            m_currentZoom = m_maxZoom;
        else if (m_currentZoom > m_maxZoom - LimitTolerance)
            m_currentZoom = m_minZoom;
    }

    private void ApproachZoom()
    {
        if (Math.Abs(ContentScale - m_currentZoom) > ZoomTolerance)
        {
            OnPinchZoom?.Invoke();
            m_isZoomed = true;
            SetScale(float.Lerp(ContentScale, m_currentZoom, Math.Clamp(m_zoomLerpSpeed * Time.Delta, 0, 1)));
        }
        else if (m_isZoomed)
        {
            SetScale(m_currentZoom);
            m_isZoomed = false;
        }
    }

    /// <summary>Changes the size of the content. The point under the fingers stays where it is, unless that would leave a gap at an edge.</summary>
    /// <param name="scale">1 is the content's own size. The caller keeps to the limits.</param>
    private void SetScale(float scale)
    {
        Content!.Scale = new Vector2(scale);
        Vector2 position = Node.FromWorld(m_startPinchScreenPosition) - m_startPinchCenterPosition * scale;
        Content.Position = Movement == Movement.Clamped ? position - Beyond(position) : position;
    }

    private void SetFixedPoint(Vector2 screen)
    {
        m_startPinchScreenPosition = screen;
        m_startPinchCenterPosition = Content?.FromWorld(screen) ?? Vector2.Zero;
    }

    private void ForgetTap() => DoubleTouchCount = 0;

    private float ClampZoom(float zoom) => Math.Clamp(zoom, m_minZoom, m_maxZoom);
}
