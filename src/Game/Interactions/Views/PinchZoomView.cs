using System.Numerics;
using Engine;

namespace Quor_Common;

/// <summary>A view that is dragged about, and made larger with two fingers, the wheel or a double tap. It keeps what lies under the fingers in its place.</summary>
public abstract partial class PinchZoomView : ScrollView, ITouchable, IPointerClick
{
    private const float Settled = 0.001f;
    private const float DoubleTapSeconds = 0.5f;
    private const float DoubleTapReach = 100 / Screen.CanvasPerUnit;
    private const float AlmostAtEnd = 0.25f;

    private Vector2 _wheelPlace;

    public float m_minZoom = 1;
    public float m_maxZoom = 2;

    /// <summary>How quickly it follows, in parts a second.</summary>
    public float m_zoomLerpSpeed = 10;

    /// <summary>What it is on its way to.</summary>
    public float m_currentZoom = 1;

    public bool m_canDoubleTapZoom;

    /// <summary>Where the content lies at its usual size.</summary>
    public Vector2 m_InitialBGPosition;

    /// <summary>The size changes.</summary>
    public Action? OnPinchZoom;

    public int DoubleTouchCount { get; set; }
    public bool m_isPinching { get; private set; }

    /// <summary>From the beginning of a pinch until no finger is down, nothing is dragged.</summary>
    public bool m_blockPan { get; private set; }
    public bool m_isZoomed { get; private set; }
    public bool m_isTapZoomed { get; private set; }

    /// <summary>The point that stays where it is: in the content, and on the screen.</summary>
    public Vector2 m_startPinchCenterPosition { get; private set; }
    public Vector2 m_startPinchScreenPosition { get; private set; }
    public float m_startPinchDist { get; private set; }
    public float m_startPinchZoom { get; private set; }
    public Vector2 m_firstTouchPosition { get; private set; }

    /// <summary>There is more of it than can be seen. Otherwise drags are for what lies around it.</summary>
    public bool IsTouchable => ContentScale > m_minZoom;

    private float ContentScale => Content?.Scale.X ?? 1;
    private IReadOnlyList<Finger> Fingers => App.Pointer.Fingers;

    /// <summary>Shows all of it again, at once.</summary>
    public void RevertPinchZoom()
    {
        m_currentZoom = m_minZoom;
        m_isZoomed = m_isTapZoomed = false;
        Velocity = Vector2.Zero;
        Content?.Scale = Vector2.One;
        Content?.Position = m_InitialBGPosition;
    }

    public void OnPointerClick(Finger finger)
    {
        if (!m_canDoubleTapZoom || Fingers.Count > 1)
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
        m_isTapZoomed = Vector2.Distance(finger.Position, m_firstTouchPosition) < DoubleTapReach;
        _wheelPlace = finger.Position;
    }

    public override void OnPointerWheel(Finger finger)
    {
        m_currentZoom = Limit(m_currentZoom * (1 + finger.Wheel));
        KeepInPlace(finger.Position);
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
        if (Fingers.Count == 2 && IsOnView(Fingers[0]) && IsOnView(Fingers[1]))
            Pinch(Fingers[0].Position, Fingers[1].Position);
        else
            EndPinch();
        if (m_isTapZoomed)
            ZoomByTap();
        Follow();
    }

    protected override void Disabled()
    {
        base.Disabled();
        m_isPinching = m_blockPan = false;
    }

    /// <summary>It went down here, perhaps on something in the view.</summary>
    private bool IsOnView(Finger finger)
    {
        for (Node? at = finger.Hit; at != null; at = at.Parent)
        {
            if (at == Node)
                return true;
        }

        return false;
    }

    private void Pinch(Vector2 first, Vector2 second)
    {
        float distance = Vector2.Distance(first, second);
        if (!m_isPinching)
        {
            if (distance == 0)
                return; // It has no size to begin with yet.
            m_isPinching = m_blockPan = true;
            m_startPinchDist = distance;
            m_startPinchZoom = m_currentZoom;
            KeepInPlace((first + second) / 2);
            OnPinchZoom?.Invoke();
        }

        m_currentZoom = Limit(m_startPinchZoom * distance / m_startPinchDist);
    }

    private void EndPinch()
    {
        m_isPinching = false;
        m_blockPan &= Fingers.Count > 0;
    }

    /// <summary>From small to large and back; in between it stays.</summary>
    private void ZoomByTap()
    {
        m_isTapZoomed = false;
        KeepInPlace(_wheelPlace);
        if (m_currentZoom < m_minZoom + AlmostAtEnd)
            m_currentZoom = m_maxZoom;
        else if (m_currentZoom > m_maxZoom - AlmostAtEnd)
            m_currentZoom = m_minZoom;
    }

    private void Follow()
    {
        if (Math.Abs(ContentScale - m_currentZoom) > Settled)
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

    /// <summary>The point under the fingers stays there, unless that would leave a gap at an edge.</summary>
    private void SetScale(float scale)
    {
        Content!.Scale = new Vector2(scale);
        Vector2 position = Node.FromWorld(m_startPinchScreenPosition) - m_startPinchCenterPosition * scale;
        Content.Position = Movement == Movement.Clamped ? position - Beyond(position) : position;
    }

    private void KeepInPlace(Vector2 screen)
    {
        m_startPinchScreenPosition = screen;
        m_startPinchCenterPosition = Content?.FromWorld(screen) ?? Vector2.Zero;
    }

    private void ForgetTap() => DoubleTouchCount = 0;

    private float Limit(float zoom) => Math.Clamp(zoom, m_minZoom, m_maxZoom);
}
